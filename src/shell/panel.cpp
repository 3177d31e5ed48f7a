/*
 * Gives panels a common way to show, hide and go away. Show and the three ways out meet in
 * HoldBits, which sets or clears the popup mask and the backdrop together, once per change.
 */
#include "shell/panel.h"

#include "base/log.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "shell/panel_slot.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

void PopIn(Object* target) {
    // Stops a running tween first, so that it cannot work against the new scale.
    KillTweens(target);
    target->SetScale(0.5f);
    // OutBack overshoots the full size a little before it settles there.
    TweenScale(target, 1, 0.3f).SetEase(Ease::OutBack);
}

void CPanel::Show() {
    LogInfo("open " + Owner()->Name());
    if (mSlot) CUIManager::GetInstance().CloseMenus();
    Owner()->MoveToFront();
    CUIUtil::Show(Owner(), true);
    HoldBits(true);
    if (mStyle.popIn) PopIn(Owner());
}

void CPanel::Close() {
    HoldBits(false);
    KillTweens(Owner());
    CUIUtil::Show(Owner(), false);
}

void CPanel::Delete() {
    HoldBits(false);
    Owner()->Destroy();
}

bool CPanel::IsVisible() const {
    return Owner()->IsActive();
}

void CPanel::OnDestroy() {
    // A newer panel of this kind may hold the bits by now.
    if (!IsReplaced()) HoldBits(false);
    if (mReleaseNow) mAsset.ReleaseNow();
    mAsset.Release();
}

void CPanel::HoldBits(bool on) {
    // Makes repeated calls harmless: after Close, neither Delete nor OnDestroy clears a bit that
    // another panel may have set since.
    if (mHoldsBits == on) return;
    mHoldsBits = on;
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    on ? game.SetPopupMask(mStyle.popupMask) : game.ClearPopupMask(mStyle.popupMask);
    // Several panels can share POPUPMASK_OTHER. If two hold it and one closes, the clear above
    // drops it for both, and this loop sets it again for the one still open.
    ForEachPanel([&](const PanelSlotBase& panel) {
        if (panel.HoldsSharedBit()) game.SetPopupMask(POPUPMASK_OTHER);
    });
    if (mStyle.backdrop == BLACK_NONE) return;
    CUIManager& hub = CUIManager::GetInstance();
    mStyle.backdrop == BLACK_VIP_LEVEL_UP ? hub.ShowCommonBlack2(on, mStyle.backdrop)
                                          : hub.ShowCommonBlack(on, mStyle.backdrop);
}

bool CPanel::IsReplaced() const {
    // An empty slot, or one that still finds this panel, does not count as replaced.
    return mSlot && mSlot->Find() && mSlot->Find() != this;
}
