/*
 * Fetches VIP cards and extends memberships through two calls that share ReadCard. A card that
 * arrives goes only to the caller's callback; mPlayerVip changes when SetPlayerVipInfo is called.
 */
#include "net/new_vip_system.h"

#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr int kVipLobbyLevel = 6;

constexpr CallSpec kLoadVipInfo{.path = CURLInfo::URL_NEW_VIP_INFO, .missingRet = 0};
constexpr CallSpec kExtend{.path = CURLInfo::URL_NEW_VIP_EXTEND, .missingRet = 0, .carriesValue = true};

std::optional<CLoadVipResult> ReadCard(ServerAnswer& answer) {
    auto card = answer.Map<CLoadVipResult>();
    // An answer that can't be mapped stays empty and is returned as such.
    if (card) card->CatchTime();
    return card;
}

}  // namespace

CNewVipSystem& CNewVipSystem::GetInstance() {
    static CNewVipSystem instance;
    return instance;
}

void CNewVipSystem::LoadUserVipInfo(int64_t gameKey, OnLoadVip callback) {
    mLoad.Call(kLoadVipInfo, {{"tgk", gameKey}}, std::move(callback), ReadCard);
}

void CNewVipSystem::ExtendVip(int day, int vipLevel, OnLoadVip callback) {
    mExtend.Call(kExtend, {{"day", day}, {"vl", vipLevel}}, std::move(callback), ReadCard);
}

bool CNewVipSystem::IsVipLobbyOpen() const {
    // Level 6 is enough without a card; below it, a held card must have the pass.
    return CUserData::GetInstance().GetVipLevel() >= kVipLobbyLevel || CheckNewVip();
}

bool CNewVipSystem::RefreshUserMembership(const CPurchaseResult& purchase) {
    // Without a card there is nothing to update, and the caller learns that from the false.
    if (!mPlayerVip) return false;
    mPlayerVip->RefreshUserMembership(purchase);
    return true;
}
