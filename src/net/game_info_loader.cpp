/*
 * Keeps the vault data of the last good answer together with the moment it arrived, and works out
 * the remaining wait from both. SetVaultUnlockTime and IncVaultBuyCount change only this local
 * copy, which the next successful Load replaces.
 */
#include "net/game_info_loader.h"

#include <algorithm>

#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadGameInfo{.path = CURLInfo::URL_GAMEUSER_DATA, .missingRet = 0, .seesFailures = true};
constexpr int kVaultWait = 4 * 60 * 60;
constexpr int kMaxPaidUnlocks = 4;

}  // namespace

CGameInfoLoader& CGameInfoLoader::GetInstance() {
    static CGameInfoLoader instance;
    return instance;
}

void CGameInfoLoader::Load(OnRequestResult1 callback) {
    mLoad.Call(kLoadGameInfo, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto result = answer.Map<CGameInfoResult>();
        // After a failed load IsReady is false, yet the older mInfo goes on serving the time and
        // the count.
        mReady = result.has_value();
        if (!mReady) return false;  // what was known before stays
        mInfo = std::move(result->cginfo);
        mRecvTime.Catch();
        return true;
    });
}

int CGameInfoLoader::GetRemainedVaultTime() const {
    if (!mInfo || mInfo->vault_date_diff < 0) return -1;
    // Counts down from the arrival: 100 seconds with 30.5 gone give 69. The floor of 0 is what
    // CheckFreeUnlock looks for.
    return std::max(0, static_cast<int>(static_cast<float>(mInfo->vault_date_diff) - mRecvTime.GetSecond()));
}

void CGameInfoLoader::SetVaultUnlockTime() {
    if (!mInfo) return;
    mInfo->vault_date_diff = kVaultWait;
    mRecvTime.Catch();
}

bool CGameInfoLoader::CheckVaultBuy() const {
    return mInfo && mInfo->vaultbuycount >= 0 && mInfo->vaultbuycount < kMaxPaidUnlocks;
}

void CGameInfoLoader::IncVaultBuyCount() {
    if (mInfo) ++mInfo->vaultbuycount;
}

void CGameInfoLoader::Clear() {
    mInfo.reset();
    mReady = false;
}
