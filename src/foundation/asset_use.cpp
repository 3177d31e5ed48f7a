/*
 * Counts the holds on a bundle record: construction adds one, letting go takes one off, and the
 * hold that brings the count to zero starts the unloading.
 */
#include "foundation/asset_use.h"

#include <utility>

CAssetUse::CAssetUse(CAssetInfo* asset) : mAsset(asset) {
    if (!asset) return;
    mTicket = asset->mTicket;
    asset->mUsers++;
}

CAssetUse::CAssetUse(CAssetUse&& other) noexcept
    : mAsset(std::exchange(other.mAsset, nullptr)), mTicket(other.mTicket) {}

CAssetUse& CAssetUse::operator=(CAssetUse&& other) noexcept {
    if (this == &other) return *this;
    Release();
    mAsset = std::exchange(other.mAsset, nullptr);
    mTicket = other.mTicket;
    return *this;
}

// A record whose ticket has moved on stands for another bundle, so an old hold reads as none and
// LetGo leaves the new count alone.
CAssetInfo* CAssetUse::Get() const {
    return mAsset && mAsset->mTicket == mTicket ? mAsset : nullptr;
}

CAssetInfo* CAssetUse::LetGo() {
    CAssetInfo* asset = Get();
    // Emptied on each path, so a second release finds nothing and one hold is counted off once.
    mAsset = nullptr;
    return asset && --asset->mUsers == 0 ? asset : nullptr;
}

void CAssetUse::Release() {
    if (CAssetInfo* unused = LetGo()) unused->ClearDelayed();
}

void CAssetUse::ReleaseNow() {
    if (CAssetInfo* unused = LetGo()) unused->Clear();
}
