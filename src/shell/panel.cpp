#include "shell/panel.h"

#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "shell/panel_slot.h"
#include "slot/game_common_info.h"

void PopIn(Object* target) {
    KillTweens(target);
    target->SetScale(0.5f);
    TweenScale(target, 1, 0.3f).SetEase(Ease::OutBack);
}

void CPanel::Show() {
    Owner()->MoveToFront();
    CUIUtil::Show(Owner(), true);
    HoldPopupMask(true);
    if (mStyle.popIn) PopIn(Owner());
}

void CPanel::Close() {
    HoldPopupMask(false);
    KillTweens(Owner());
    CUIUtil::Show(Owner(), false);
}

void CPanel::Delete() {
    HoldPopupMask(false);
    Owner()->Destroy();
}

bool CPanel::IsVisible() const {
    return Owner()->IsActive();
}

void CPanel::OnDestroy() {
    // A newer panel of this kind may hold the bit by now.
    if (!IsReplaced()) HoldPopupMask(false);
    if (mReleaseNow) mAsset.ReleaseNow();
    mAsset.Release();
}

void CPanel::HoldPopupMask(bool on) {
    if (mHoldsMask == on) return;
    mHoldsMask = on;
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    on ? game.SetPopupMask(mStyle.popupMask) : game.ClearPopupMask(mStyle.popupMask);
}

bool CPanel::IsReplaced() const {
    return mSlot && mSlot->Find() && mSlot->Find() != this;
}
