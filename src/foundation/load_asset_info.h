#pragma once

#include <string_view>

#include "engine/bundles/bundle.h"
#include "engine/callback.h"
#include "engine/routine.h"

inline namespace G_UTIL {

// One asset on its way out of a bundle, for screens whose templates are too large to build in the frame that
// asks for them. The answer comes two frames later at the earliest, and the record is free again after it.
class CLoadAssetInfo {
  public:
    using OnAssetLoaded = Callback<bool, CLoadAssetInfo&>;  // True when the bundle has the asset.
    using OnAssetLoaded2 = Callback<bool, TemplateRef>;     // none when the asset is no template

    // False when no scene runs that could wait.
    bool LoadAsset(const Bundle& bundle, std::string_view name, OnAssetLoaded callback);
    bool LoadAsset(const Bundle& bundle, std::string_view name, OnAssetLoaded2 callback);

    bool IsEnabled() const { return mIsEnabled; }
    void Clear();  // a load that still runs then answers nobody

  private:
    bool Start(const Bundle& bundle, std::string_view name);
    Routine AnswerLater(int ticket);
    void InvokeLoadAssetCallback(bool success);

    OnAssetLoaded mCallback;
    OnAssetLoaded2 mCallback2;
    TemplateRef mTemplate;
    AudioClipRef mClip;
    PictureRef mSprite;
    int mTicket = 0;
    bool mIsEnabled = false;
};

}  // namespace G_UTIL
