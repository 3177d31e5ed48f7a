/*
 * Offers the free-spin choice and reports one scale for it: a button and the timer both end in
 * CloseFreespin, while CloseFreespinOnly takes the panel away without an answer.
 */
#include "titles/kit/points/points_popup.h"

#include "base/log.h"
#include "foundation/ui_util.h"

void CPointsPopup::OnWake() {
    mFreespin = CUIUtil::FindChild(Owner(), "PanelFreespin");
    if (!mFreespin) return LogError("free spin panel not found.");
    // The place in mButtons gives the scale, so the first button reports 1 and the third 3.
    for (int scale = 1; const char* button : mButtons) {
        CUIUtil::AddButtonListener(mFreespin.Get(), button, {this, [this, scale] { CloseFreespin(scale); }});
        scale++;
    }
    CUIUtil::Show(mFreespin, false);
}

// Without the panel nobody can choose, and the series that was won must still be played.
void CPointsPopup::OnUpdate(float seconds) {
    if (mOnFreespin && (!mFreespin || mChoiceTimer.IsDue(seconds))) CloseFreespin(1);
}

void CPointsPopup::OpenFreespin(Callback<int> onChosen) {
    mOnChosen = std::move(onChosen);
    mOnFreespin = true;
    mChoiceTimer.Start();
    CUIUtil::Show(mFreespin, true);
}

void CPointsPopup::CloseFreespinOnly() {
    mOnFreespin = false;
    CUIUtil::Show(mFreespin, false);
}

void CPointsPopup::CloseFreespin(int scale) {
    if (!mOnFreespin || CGameCommonInfo::GetInstance().observerMode) return;
    // This comes before the callback, so that a panel which the callback opens again stays open.
    CloseFreespinOnly();
    mOnChosen.Fire(scale);
    PlayButton();
}
