#pragma once

#include "engine/callback.h"
#include "engine/object.h"
#include "foundation/asset_info.h"

// The small menu that drops from the top bar: sound on or off, and the way to the settings.
class TopOption {
  public:
    void Init(const Referable* bar, const CAssetInfo* asset, Callback<> openSettings);
    void Reposition(float right, float top);  // the screen's edges

    bool Show(bool visible);  // true when it was shown before
    void Toggle();

  private:
    void OnClickSound(bool on);
    void RefreshSoundButtons();

    Ref<Object> mPopup, mSoundOn, mSoundOff;
};
