/*
 * Holds one bundle from request to unloading and looks up assets in it. The manager fills a record
 * with SetDownloadInfo and calls DownloadAssetBundle when a slot is free; OnFetched stores the
 * bundle, fires the callback and returns the slot. Lookups give null, an empty list or false until
 * the bundle is ready. Clear makes the record free for reuse and raises mTicket, by which routines
 * waiting for the next frame notice that their record has changed hands.
 */
#include "foundation/asset_info.h"

#include <utility>

#include "base/format.h"
#include "base/log.h"
#include "engine/bundles/resources.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/current_game_manager.h"
#include "foundation/missing_names.h"

namespace {

void LogFailure(const CAssetInfo& asset, const BundleAnswer& answer) {
    // The two kinds exclude each other: a status of 404 counts as an HTTP error only if the
    // network itself did not fail.
    const bool httpError = !answer.networkError && answer.status >= 400;
    LogError(Format(
        "LoadAsset local failed => {0} => {1} => {2} => repcode = {3}, net error= {4}, httperror = {5}",
        asset.GetAssetName(), answer.error, asset.GetAssetUrl(), answer.status,
        answer.networkError ? "True" : "False", httpError ? "True" : "False"));
}

// Finds out about a picture or sound that the bundle lacks; the screen just goes without it.
template <class T>
T Found(T asset, const CAssetInfo& bundle, std::string_view name, std::string_view kind) {
    if (!asset) MissingNames::Report(bundle.GetAssetName(), name, kind);
    return asset;
}

}  // namespace

float CAssetInfo::GetProgress() const {
    return mIsReady ? 1 : BundleCache::Get().Progress(mDownloader);
}

void CAssetInfo::SetPrepareCallback(OnAssetReady callback) {
    // There is room for one callback, so a later caller replaces an earlier one.
    mAssetReadyCallback = std::move(callback);
}

TemplateRef CAssetInfo::LoadTemplate(std::string_view name) const {
    if (!mIsReady) return nullptr;
    TemplateRef found = mAsset->FindTemplate(name);
    if (!found) LogError(Format("{0} prefab not found.", name));
    return Found(found, *this, name, "template");
}

PictureRef CAssetInfo::LoadSprite(std::string_view name) const {
    return mIsReady ? Found(mAsset->FindSprite(name), *this, name, "sprite") : nullptr;
}

PictureRef CAssetInfo::LoadSprite(std::string_view atlas, std::string_view name) const {
    auto pictures = LoadAtlas(atlas);
    // A missing atlas has already been reported by LoadAtlas, so only a picture missing from an
    // existing atlas is reported here.
    return pictures ? Found(pictures->GetSprite(name), *this, Format("{0}/{1}", atlas, name), "picture")
                    : nullptr;
}

std::vector<PictureRef> CAssetInfo::LoadSpriteList(std::string_view name) const {
    if (!mIsReady) return {};
    auto sprites = mAsset->FindSpriteList(name);
    if (sprites.empty()) MissingNames::Report(mAssetName, name, "sprite list");
    return sprites;
}

std::shared_ptr<const Atlas> CAssetInfo::LoadAtlas(std::string_view name) const {
    if (!mIsReady) return nullptr;
    // What many bundles show, such as the titles' emblems, is kept only once, in the app's.
    std::shared_ptr<const Atlas> own = mAsset->FindAtlas(name);
    return Found(own ? own : Resources::LoadAtlas(name), *this, name, "atlas");
}

AudioClipRef CAssetInfo::LoadSoundClip(std::string_view name) const {
    return mIsReady ? Found(mAsset->FindClip(name), *this, name, "sound") : nullptr;
}

bool CAssetInfo::LoadAsset(std::string_view name, CLoadAssetInfo::OnAssetLoaded callback) {
    // False when the bundle is not ready, in which case the callback is dropped unheard.
    return mIsReady && FindEmptyLoadSlot().LoadAsset(*mAsset, name, std::move(callback));
}

bool CAssetInfo::LoadAsset(std::string_view name, CLoadAssetInfo::OnAssetLoaded2 callback) {
    return mIsReady && FindEmptyLoadSlot().LoadAsset(*mAsset, name, std::move(callback));
}

CLoadAssetInfo& CAssetInfo::FindEmptyLoadSlot() {
    // Finished loads are reused. The list holds pointers, so adding one does not move the loads
    // still running.
    for (auto& load : mAssetLoadList)
        if (!load->IsEnabled()) return *load;
    return *mAssetLoadList.emplace_back(std::make_unique<CLoadAssetInfo>());
}

void CAssetInfo::SetDownloadInfo(bool localDownload, std::string url, std::string name, int version,
                                 OnAssetReady callback, std::string bundle) {
    mLocalDownload = localDownload;
    mAssetUrl = std::move(url);
    mAssetName = std::move(name);
    mBundle = std::move(bundle);
    mAssetVersion = version;
    mAssetReadyCallback = std::move(callback);
    mIsEnabled = true;
    // A reused record must not count as ready until OnFetched has stored its new bundle.
    mIsReady = false;
}

void CAssetInfo::DownloadAssetBundle() {
    mWaitDownload = false;
    mPreparingAsset = true;
    // The callback holds a bare pointer to this record, which is why Clear cancels a running
    // download.
    auto done = Callback<BundleAnswer&>::Process([this](BundleAnswer& answer) { OnFetched(answer); });
    BundleCache& cache = BundleCache::Get();
    mDownloader = mLocalDownload ? cache.ReadShipped(mAssetName, std::move(done))
                                 : cache.Download(mAssetUrl, mAssetVersion, mBundle, std::move(done));
}

// The record is no longer preparing when its callback runs, so a retry from there fetches again; the slot is
// given back after it.
void CAssetInfo::OnFetched(BundleAnswer& answer) {
    mDownloader = 0;
    // Reset before the callback runs: if that calls Clear, the slot is not given back there as
    // well as at the end here.
    mPreparingAsset = false;
    mAsset = std::move(answer.bundle);
    mIsReady = mAsset != nullptr;
    // Logged before the callback, which may refill or clear the record and so lose the name and
    // address.
    if (!mIsReady) LogFailure(*this, answer);
    mAssetReadyCallback.Fire(mIsReady, this);
    CAssetBundleManager::GetInstance().OnDownloadCompleted();
}

void CAssetInfo::InvokePrepareCallbackDelay(OnAssetReady callback) {
    // An empty callback leaves the one already set in place.
    if (callback) mAssetReadyCallback = std::move(callback);
    if (Component* controller = CCurrentGameManager::GetCurrentGameManager())
        controller->StartRoutine(AnswerNextFrame(mTicket));
}

Routine CAssetInfo::AnswerNextFrame(int ticket) {
    co_await NextFrame();
    // A routine started with ticket 3 does nothing if Clear has made it 4 meanwhile. Readiness is
    // tested too, since SetDownloadInfo resets it without touching the ticket.
    if (ticket == mTicket && mIsReady) mAssetReadyCallback.Fire(true, this);
}

void CAssetInfo::Clear() {
    mTicket++;
    mUsers = 0;
    mAssetReadyCallback = {};
    for (auto& load : mAssetLoadList)
        load->Clear();
    mAsset = nullptr;
    mAssetUrl.clear();
    mAssetName.clear();
    mIsEnabled = mIsReady = false;

    CAssetBundleManager& manager = CAssetBundleManager::GetInstance();
    // A waiting record holds no slot and only leaves the queue. One that is downloading is
    // cancelled and returns its slot, which may start the next download at once. The exchanges
    // reset the flags before those calls, so neither is done twice.
    if (std::exchange(mWaitDownload, false)) manager.Forget(*this);
    if (std::exchange(mPreparingAsset, false)) {
        BundleCache::Get().Cancel(std::exchange(mDownloader, 0));
        manager.OnDownloadCompleted();
    }
}

void CAssetInfo::ClearDelayed() {
    if (Component* controller = CCurrentGameManager::GetCurrentGameManager())
        controller->StartRoutine(ClearNextFrame(mTicket));
}

Routine CAssetInfo::ClearNextFrame(int ticket) {
    co_await NextFrame();
    // The frame's delay gives a next screen time to claim the bundle: a user or a set callback
    // keeps it loaded.
    const bool isWanted = mUsers > 0 || mAssetReadyCallback;
    if (ticket == mTicket && !isWanted) Clear();
}
