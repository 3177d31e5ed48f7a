/*
 * Requests the time bonus and reports back through `collected` once it is paid. CollectTimeBonus
 * checks that the bonus is due and that no other request is under way, then the result either
 * books the coins or goes to ReloadTimeBonus, which asks for the bonus state again if the ledger
 * is in doubt.
 */
#include "shell/time_bonus.h"

#include "gamedata/achievement_codes.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/credit_updater.h"
#include "shell/scene/game_manager.h"
#include "shell/spinner.h"
#include "shell/take_coins.h"

namespace {

void OnTimeBonusCollected(const Callback<>& collected) {
    CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_TIMEBONUS);
    collected();
}

// After an unknown outcome the server may have paid, and would refuse every further tap.
void ReloadTimeBonus(Callback<> collected) {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    // A plain failure ends here, without a call of `collected`.
    if (!Ledger::IsInDoubt()) return;
    mascot.LoadShopBonus({CGameManager::GetInstance(), [&mascot, collected](bool success) {
                              // A remaining time of 1 or more means that the wait has begun anew,
                              // so the bonus was paid. At 0 it is still there to collect.
                              if (success && mascot.GetShopBonusRemainedTime() >= 1)
                                  OnTimeBonusCollected(collected);
                          }});
}

}  // namespace

bool CollectTimeBonus(Object* button, Callback<> collected) {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    bool isThere = mascot.IsShopBonusReady() && mascot.GetShopBonusRemainedTime() < 1;
    if (!isThere || mascot.IsWaitShopBonusResult() || CCreditUpdater::GetInstance().IsCreditLoading())
        return false;

    // The callback shares ownership, so the spinner also closes when the callback is dropped
    // without a result.
    auto spinner = std::make_shared<Spinner>(UI_CODE_SHOP_BONUS);
    spinner->Open();
    // The mission counts also when the button is gone by then.
    auto onResult = [spinner, from = Ref<Object>(button), collected](bool success, Reward reward) {
        spinner->Close();
        if (!success) return ReloadTimeBonus(collected);
        TakeCoins(std::move(reward), from.Get());
        OnTimeBonusCollected(collected);
    };
    mascot.RequestShopBonus({CGameManager::GetInstance(), onResult});
    return true;
}
