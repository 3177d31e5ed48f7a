/*
 * Hands out bundle records by name and limits how many download at once. LoadAsset finds or reuses
 * a record, fills it in and either starts it or queues it. The record reports back through
 * OnDownloadCompleted, which frees its slot and starts the next in the queue. Records live as long
 * as the manager and are reused after Clear, so a kept pointer may come to stand for another
 * bundle.
 */
#include "foundation/asset_bundle_manager.h"

#include <algorithm>
#include <charconv>

#include "base/log.h"

namespace {

constexpr int64_t kKeptSeconds = 14 * 24 * 3600;

// Names come from the server's lists and become part of a path.
bool IsBundleName(std::string_view name) {
    // Slashes are refused along with a leading dot, so \"a/b\" and \"..\" fail while
    // \"reel_2.bin\" passes.
    const auto isPlain = [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '.' ||
               c == '_' || c == '-';
    };
    return !name.empty() && name[0] != '.' && std::all_of(name.begin(), name.end(), isPlain);
}

}  // namespace

CAssetBundleManager& CAssetBundleManager::GetInstance() {
    static CAssetBundleManager manager;
    return manager;
}

CAssetInfo* CAssetBundleManager::LoadAsset(bool localDownload, std::string url, std::string name, int version,
                                           CAssetInfo::OnAssetReady callback, std::string bundle) {
    if (url.empty() || !IsBundleName(name)) {
        LogError("No bundle can be loaded by the name \"" + name + "\" from \"" + url + "\"");
        return nullptr;
    }
    CAssetInfo* asset = FIndAsset(name);
    if (asset && asset->IsReady()) {
        // Even a ready bundle answers through the delayed path, so the caller has its return value
        // before the callback runs.
        asset->InvokePrepareCallbackDelay(std::move(callback));
        return asset;
    }
    if (!asset) asset = &FindFreeRecord();
    asset->SetDownloadInfo(localDownload, std::move(url), std::move(name), version, std::move(callback),
                           std::move(bundle));
    // A record already under way takes the new callback in place of the old one, but starts no
    // second download.
    if (!asset->IsPreparing()) StartOrQueue(*asset);
    return asset;
}

CAssetInfo* CAssetBundleManager::FIndAsset(std::string_view assetName) const {
    for (auto& asset : mListAssets)
        if (asset->CheckName(assetName)) return asset.get();
    return nullptr;
}

CAssetInfo& CAssetBundleManager::FindFreeRecord() {
    for (auto& asset : mListAssets)
        if (!asset->IsEnabled()) return *asset;
    return *mListAssets.emplace_back(std::make_unique<CAssetInfo>());
}

void CAssetBundleManager::StartOrQueue(CAssetInfo& asset) {
    if (mCurrentDownloadCount < MAX_DOWNLOAD) {
        mCurrentDownloadCount++;
        asset.DownloadAssetBundle();
    } else if (!asset.mWaitDownload) {
        // The flag keeps a record from entering the queue twice and tells Clear to take it out
        // again.
        asset.mWaitDownload = true;
        mListPendingWork.push_back(&asset);
    }
}

void CAssetBundleManager::OnDownloadCompleted() {
    mCurrentDownloadCount = std::max(0, mCurrentDownloadCount - 1);
    ProcessWorkQueue();
}

void CAssetBundleManager::ProcessWorkQueue() {
    while (!mListPendingWork.empty() && mCurrentDownloadCount < MAX_DOWNLOAD) {
        CAssetInfo* next = mListPendingWork.front();
        mListPendingWork.pop_front();
        mCurrentDownloadCount++;
        next->DownloadAssetBundle();
    }
}

void CAssetBundleManager::Forget(CAssetInfo& asset) {
    std::erase(mListPendingWork, &asset);
}

void CAssetBundleManager::DeleteOldCache() {
    BundleCache::Get().DeleteUnused(kKeptSeconds);
}

bool CAssetBundleManager::IsVersionCached(const std::string& url, std::string_view hash) const {
    int version = 0;
    const auto read = std::from_chars(hash.data(), hash.data() + hash.size(), version, 16);
    // The whole text must be hexadecimal and fit an int: \"1f\" gives 31, while \"0x1f\" stops at
    // the x and is refused.
    if (read.ec != std::errc() || read.ptr != hash.data() + hash.size()) {
        LogError("This is no bundle hash: " + std::string(hash));
        return false;
    }
    return BundleCache::Get().IsCached(url, version);
}

void CAssetBundleManager::Invalidate() {
    // Emptied first, because clearing a running download frees its slot and would start whatever
    // still waited.
    mListPendingWork.clear();
    for (auto& asset : mListAssets)
        asset->Clear();
    mCurrentDownloadCount = 0;
}
