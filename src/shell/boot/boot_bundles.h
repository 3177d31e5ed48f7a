#pragma once

#include "foundation/asset_info.h"

// The two bundles that the main scene needs first: the top bar and the lounge.
class BootBundles {
  public:
    using OnFailed = Callback<bool>;  // it was the top bar's

    void Prepare(const Referable* owner, OnFailed failed);  // what is there already is skipped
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
    OnFailed mFailed;
    Part mTop{"top"}, mLounge{"vln"};
};
