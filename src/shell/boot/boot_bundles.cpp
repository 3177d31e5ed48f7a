/*
 * Starts the loads of two bundles, reports each answer to the owner and averages their progress.
 * Prepare can be called again after a failure, since a part already loaded is skipped.
 */
#include "shell/boot/boot_bundles.h"

#include "base/format.h"
#include "base/log.h"
#include "foundation/asset_bundle_manager.h"
#include "net/url_info.h"
#include "net/version_manager.h"

void BootBundles::Prepare(const Referable* owner, OnAnswered answered) {
    mOwner = owner;
    // Set before the loads, as PreparePart can report a failure before it returns.
    mAnswered = std::move(answered);
    PreparePart(mTop);
    PreparePart(mLounge);
}

// A bundle that is there already, or on its way, isn't fetched again.
void BootBundles::PreparePart(Part& part) {
    if (part.ready) return;
    const CVersionInfo* version = CVersionManager::GetInstance().GetVersion(part.name);
    std::string name = CVersionManager::GetInstance().GetVersionName(part.name);
    // The callback keeps a reference to the part, so this object must stay in place until the
    // answer.
    part.asset = CAssetBundleManager::GetInstance().LoadAsset(
        version && version->localFile, CURLInfo::GetGameLobbyResUrl() + "/" + name, name, 1,
        {mOwner, [this, &part](bool success, CAssetInfo*) { OnLoaded(part, success); }}, part.name);
    if (!part.asset) OnLoaded(part, false);
}

void BootBundles::OnLoaded(Part& part, bool success) {
    LogInfo(Format("bundle {0} : {1}", part.name, success ? "loaded" : "failed"));
    part.ready = success;
    mAnswered(&part == &mTop, success);
}

float BootBundles::GetProgress() const {
    // One part loaded and the other at half give (1 + 0.5) / 2 = 0.75.
    return (mTop.GetProgress() + mLounge.GetProgress()) / 2;
}

float BootBundles::Part::GetProgress() const {
    if (ready) return 1;
    return asset ? asset->GetProgress() : 0;
}
