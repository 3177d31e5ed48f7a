/*
 * Collecting asks the scene for the reward and starts the coin flight at the button, which must
 * come before Delete removes that button.
 */
#include "shell/popups/welcome_popup.h"

#include "foundation/ui_util.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"

void CWelcomePopup::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonCollect", {this, [this] { OnClickCollect(); }});
}

void CWelcomePopup::OnClickCollect() {
    PlayClick();
    if (CGameManager* scene = CGameManager::GetInstance()) {
        scene->RequestWelcomeReward();
        scene->ShowCoinGetFrom(Owner()->Find("ButtonCollect"));
    }
    Delete();
}
