/*
 * Asks the server to pay out the vault and brings the local vault balance in line with the
 * outcome. Success empties it at once; an unknown outcome is settled by loading the game info
 * again.
 */
#include "net/vault_manager.h"

#include "net/game_info_loader.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr CallSpec kPayout{
    .path = CURLInfo::URL_VAULT, .whileBusy = WhileBusy::Refuse, .seesFailures = true, .carriesValue = true};

// A wait for the next free unlock shows that the server has paid.
void FindOutWhetherPaid() {
    CGameInfoLoader::GetInstance().Load(OnRequestResult1::Process([](bool success) {
        // When the load fails or shows no wait, the balance stays as it was.
        if (success && CGameInfoLoader::GetInstance().GetRemainedVaultTime() > 0)
            CUserData::GetInstance().vaultCredit = 0;
    }));
}

}  // namespace

CVaultManager& CVaultManager::GetInstance() {
    static CVaultManager instance;
    return instance;
}

void CVaultManager::GetVaultCredit(OnReward callback) {
    mPayout.Call(kPayout, {}, std::move(callback), [](ServerAnswer& answer) -> CallResult<Reward> {
        // The caller still gets its result from the checks below; the lookup only corrects the
        // balance later.
        if (answer.IsUnknown()) FindOutWhetherPaid();
        if (!answer.IsSucceeded()) return kFailed;
        CUserData::GetInstance().vaultCredit = 0;
        CGameInfoLoader::GetInstance().SetVaultUnlockTime();
        return Reward(answer.json.GetAmount("rc"));
    });
}
