#include "social/panel_request.h"

#include "base/string_id.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"

void PanelRequest::ShowFailure() const {
    if (mTitle)
        CUIManager::GetInstance().OpenMessageBox(mCode, {}, mTitle, CStringId::ST_CON, CStringId::ST_OK);
}

void TakeCoins(int64_t coins, const Object* button) {
    if (coins <= 0) return;
    CUserData::GetInstance().AddWebCredit(coins);
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene) return;
    scene->OnCreditChanged();
    scene->ShowCoinGetFrom(button);
}
