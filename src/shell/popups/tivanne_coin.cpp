/*
 * Whatever the answer, the loading progress closes and the popup goes; only a success hands the
 * coins on to TakeCoinsFromCentre.
 */
#include "shell/popups/tivanne_coin.h"

#include "shell/click_sound.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"

void CTivanneCoin::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonClaim", {this, PlayClick});
}

void CTivanneCoin::OnGetCoinResult(bool success, Reward coins) {
    Hub().CloseLoadingProgress(UI_CODE_TIVANNE_COIN);
    Delete();
    if (success) TakeCoinsFromCentre(std::move(coins));
}
