#include "shell/time_bonus.h"

#include "gamedata/achievement_codes.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/credit_updater.h"
#include "shell/scene/game_manager.h"
#include "shell/spinner.h"
#include "shell/take_coins.h"

bool CollectTimeBonus(Object* button, Callback<> collected) {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    bool isThere = mascot.IsShopBonusReady() && mascot.GetShopBonusRemainedTime() < 1;
    if (!isThere || mascot.IsWaitShopBonusResult() || CCreditUpdater::GetInstance().IsCreditLoading())
        return false;

    auto spinner = std::make_shared<Spinner>(UI_CODE_SHOP_BONUS);
    spinner->Open();
    // The mission counts also when the button is gone by then.
    auto onResult = [spinner, from = Ref<Object>(button), collected](bool success, Reward reward) {
        spinner->Close();
        if (!success) return;
        TakeCoins(std::move(reward), from.Get());
        CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_TIMEBONUS);
        collected();
    };
    mascot.RequestShopBonus({CGameManager::GetInstance(), onResult});
    return true;
}
