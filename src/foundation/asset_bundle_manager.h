#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/asset_info.h"

inline namespace G_UTIL {

// Fetches the bundles: at most three at a time, the others in the order of asking. Bundles that ship with the
// app are read from its own folder. The usual way to one:
//
//     CAssetInfo* asset = manager.FIndAsset(name);
//     if (asset && asset->IsReady()) use it;
//     else if (asset && asset->IsPreparing()) asset->SetPrepareCallback(callback);
//     else if (!manager.LoadAsset(local, url, name, version, callback)) it failed;
class CAssetBundleManager {
  public:
    static constexpr int MAX_DOWNLOAD = 3;
    static CAssetBundleManager& GetInstance();

    // None, and no answer ever, without an address or with a name that no bundle may have. A failure answers
    // false and is not repeated here. `bundle` is the name without the version: a download that holds another
    // bundle is a failure, and one that was kept is fetched again.
    CAssetInfo* LoadAsset(bool localDownload, std::string url, std::string name, int version,
                          CAssetInfo::OnAssetReady callback, std::string bundle = {});
    CAssetInfo* FIndAsset(std::string_view assetName) const;

    void DeleteOldCache();  // what was not used for 14 days
    bool IsVersionCached(const std::string& url, std::string_view hash) const;
    void Invalidate();  // unloads every bundle: the main scene is over

  private:
    friend class CAssetInfo;
    CAssetInfo& FindFreeRecord();
    void StartOrQueue(CAssetInfo& asset);
    void OnDownloadCompleted();      // a slot is free again
    void Forget(CAssetInfo& asset);  // from the queue
    void ProcessWorkQueue();

    std::vector<std::unique_ptr<CAssetInfo>> mListAssets;
    std::deque<CAssetInfo*> mListPendingWork;
    int mCurrentDownloadCount = 0;
};

}  // namespace G_UTIL
