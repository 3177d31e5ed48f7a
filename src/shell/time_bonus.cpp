#include "shell/time_bonus.h"

#include "gamedata/achievement_codes.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/credit_updater.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

bool CollectTimeBonus(Object* button, Callback<> collected) {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    bool isThere = mascot.IsShopBonusReady() && mascot.GetShopBonusRemainedTime() < 1;
    if (!isThere || mascot.IsWaitShopBonusResult() || CCreditUpdater::GetInstance().IsCreditLoading())
        return false;

    CUIManager::GetInstance().OpenLoadingProgress(UI_CODE_SHOP_BONUS);
    // The coins are the player's, also when the button is gone by then.
    auto onResult = [from = Ref<Object>(button), collected](bool success, int coins) {
        CUIManager::GetInstance().CloseLoadingProgress(UI_CODE_SHOP_BONUS);
        if (!success) return;
        CUserData::GetInstance().AddWebCredit(coins);
        CGameManager* scene = CGameManager::GetInstance();
        scene->OnCreditChanged();
        scene->ShowCoinGetFrom(from.Get());
        CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_TIMEBONUS);
        collected();
    };
    mascot.RequestShopBonus({CGameManager::GetInstance(), onResult});
    return true;
}
