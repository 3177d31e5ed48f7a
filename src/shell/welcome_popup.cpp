/*
 * Handles the tap on the collect button: it requests the reward, lets coins fly from the button
 * and removes the popup.
 */
#include "shell/welcome_popup.h"

#include "foundation/ui_util.h"
#include "shell/click_sound.h"
#include "shell/game_manager.h"

void CWelcomePopup::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonCollect", {this, [this] { OnClickCollect(); }});
}

void CWelcomePopup::OnClickCollect() {
    PlayClick();
    if (CGameManager* scene = CGameManager::GetInstance()) {
        scene->RequestWelcomeReward();
        // Comes before Delete, as it needs the button's place.
        scene->ShowCoinGet(scene->WorldToGame(Owner()->Find("ButtonCollect")->WorldPosition()), 0.7f);
    }
    Delete();
}
