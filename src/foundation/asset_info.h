#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/bundles/bundle_cache.h"
#include "foundation/load_asset_info.h"

inline namespace G_UTIL {

// One bundle of the content server: a panel, a map or a title. Screens ask the CAssetBundleManager for it and
// take their templates, pictures and sounds out of it by name. Whoever shows something of it holds a
// CAssetUse (asset_use.h).
class CAssetInfo {
  public:
    using OnAssetReady = Callback<bool, CAssetInfo*>;

    bool IsEnabled() const { return mIsEnabled; }
    bool IsReady() const { return mIsReady; }
    bool IsPreparing() const { return mPreparingAsset; }
    bool CheckName(std::string_view name) const { return mIsEnabled && mAssetName == name; }
    const std::string& GetAssetName() const { return mAssetName; }
    const std::string& GetAssetUrl() const { return mAssetUrl; }
    float GetProgress() const;  // 0..1, for the loading screens

    // Replaces the one callback that waits. For a bundle that is still preparing.
    void SetPrepareCallback(OnAssetReady callback);

    // At once, and none when the bundle isn't ready or has none of that name. Only a template that is missing
    // is logged.
    TemplateRef LoadTemplate(std::string_view name) const;
    PictureRef LoadSprite(std::string_view name) const;
    PictureRef LoadSprite(std::string_view atlas, std::string_view name) const;
    std::vector<PictureRef> LoadSpriteList(std::string_view name) const;
    std::shared_ptr<const Atlas> LoadAtlas(std::string_view name) const;
    AudioClipRef LoadSoundClip(std::string_view name) const;

    // Later. False, and no answer ever, when the bundle isn't ready.
    bool LoadAsset(std::string_view name, CLoadAssetInfo::OnAssetLoaded callback);
    bool LoadAsset(std::string_view name, CLoadAssetInfo::OnAssetLoaded2 callback);

    // Unloads the bundle and frees the record, whoever uses it. Screens rather let go of their CAssetUse.
    void Clear();
    // The same a frame later, unless somebody uses or waits for the bundle by then.
    void ClearDelayed();

  private:
    friend class CAssetBundleManager;
    friend class CAssetUse;

    void SetDownloadInfo(bool localDownload, std::string url, std::string name, int version,
                         OnAssetReady callback, std::string bundle);
    void DownloadAssetBundle();
    void OnFetched(BundleAnswer& answer);
    void InvokePrepareCallbackDelay(OnAssetReady callback);
    CLoadAssetInfo& FindEmptyLoadSlot();
    Routine AnswerNextFrame(int ticket);
    Routine ClearNextFrame(int ticket);

    std::string mAssetUrl, mAssetName;
    std::string mBundle;  // its name without the version, if that is known
    int mAssetVersion = 0;
    std::shared_ptr<Bundle> mAsset;
    std::vector<std::unique_ptr<CLoadAssetInfo>> mAssetLoadList;
    OnAssetReady mAssetReadyCallback;
    BundleFetchId mDownloader = 0;
    int mTicket = 1;  // of the bundle that the record stands for at present
    int mUsers = 0;
    bool mIsEnabled = false, mIsReady = false, mLocalDownload = false;
    bool mPreparingAsset = false, mWaitDownload = false;
};

}  // namespace G_UTIL
