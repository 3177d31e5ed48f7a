#pragma once

#include "foundation/asset_info.h"

inline namespace G_UTIL {

// A screen's hold on its bundle, from the answer that it is ready until the screen goes. When the last one is
// let go of, the bundle is unloaded a frame later; a screen that opens again in between keeps it.
class CAssetUse {
  public:
    CAssetUse() = default;
    explicit CAssetUse(CAssetInfo* asset);
    CAssetUse(CAssetUse&& other) noexcept;
    CAssetUse& operator=(CAssetUse&& other) noexcept;
    ~CAssetUse() { Release(); }

    CAssetInfo* Get() const;  // none once the bundle was unloaded all the same
    CAssetInfo* operator->() const { return Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    void Release();
    void ReleaseNow();  // the last one unloads at once

  private:
    CAssetInfo* LetGo();  // the bundle, when nobody else uses it
    CAssetInfo* mAsset = nullptr;
    int mTicket = 0;
};

}  // namespace G_UTIL
