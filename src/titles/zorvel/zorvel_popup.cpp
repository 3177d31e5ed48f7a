/*
 * Finds the banners and the wheel on waking and shows one banner at a time. The wheel's button
 * only sets mOnGo, which TakeGo reads and clears.
 */
#include "titles/zorvel/zorvel_popup.h"

void CZorvelPopup::OnWake() {
    mPopup = CUIUtil::FindChild(Owner(), "PanelPopup");
    mFiveKind = CUIUtil::FindChild(mPopup.Get(), "Fiveofkind");
    mWheelBonus = CUIUtil::FindChild(mPopup.Get(), "Wheelbonus");
    mWheel.Init(CUIUtil::FindChild(Owner(), "Wheel"), {this, [this] { mOnGo = true; }});
    HideSpecialWin();
}

void CZorvelPopup::ShowBanner(const Ref<Object>& banner) {
    CUIUtil::Show(mPopup, true);
    for (auto& each : {mFiveKind, mWheelBonus})
        CUIUtil::Show(each, each == banner);
    CUIUtil::PlayState(banner.Get(), "go");
}
