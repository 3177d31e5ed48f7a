#pragma once

#include "foundation/asset_info.h"

// The two bundles that the main scene needs first: the top bar and the lounge.
class BootBundles {
  public:
    using OnAnswered = Callback<bool, bool>;  // it is the top bar's; it was loaded

    void Prepare(const Referable* owner, OnAnswered answered);  // what is there already is skipped
    bool AreReady() const { return mTop.ready && mLounge.ready; }
    float GetProgress() const;  // 0..1

  private:
    struct Part {
        const char* name;
        bool ready = false;
        CAssetInfo* asset = nullptr;
        float GetProgress() const;
    };
    void PreparePart(Part& part);
    void OnLoaded(Part& part, bool success);

    const Referable* mOwner = nullptr;
    OnAnswered mAnswered;
    Part mTop{"top"}, mLounge{"vln"};
};
