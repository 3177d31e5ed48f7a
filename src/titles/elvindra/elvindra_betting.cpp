/*
 * Runs the switch for the extra bet and hands each change to the machine.
 */
#include "titles/elvindra/elvindra_betting.h"

#include "foundation/ui_util.h"
#include "titles/elvindra/elvindra_game.h"

void CElvindraBetting::SetGameInstance(CElvindraGame* machine) {
    CSlotTitleBetting::SetGameInstance(machine);
    mMachine = machine;
}

void CElvindraBetting::OnStart() {
    CSlotTitleBetting::OnStart();
    // The button shows the present state, so a click on ButtonExOn turns the bet off.
    mExtraOn = CUIUtil::AddButtonListener(Owner(), "ButtonExOn", {this, [this] { SwitchExtraBet(false); }});
    mExtraOff = CUIUtil::AddButtonListener(Owner(), "ButtonExOff", {this, [this] { SwitchExtraBet(true); }});
    // The api starts with the extra bet on.
    CUIUtil::Show(mExtraOff, false);
}

void CElvindraBetting::SwitchExtraBet(bool isEnabled) {
    mMachine->PlayButton();
    // A refused click still makes its sound.
    if (!CanBet()) return;
    mMachine->OnExtraBetChanged(isEnabled);
    CUIUtil::Show(mExtraOn, isEnabled);
    CUIUtil::Show(mExtraOff, !isEnabled);
    // The total is shown last, once the api has the new state.
    ShowTotalBet();
}
