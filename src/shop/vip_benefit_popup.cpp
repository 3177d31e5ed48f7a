/*
 * Slides a strip of tier columns behind a window four columns wide, one column for each arrow
 * click. Open and the arrows both go through ScrollTo, which locks the arrows and puts out the
 * lights; the end of its tween calls OnScrollCompleted, which unlocks them and lights the player's
 * column. The tooltips run beside this on a countdown of their own, which OnUpdate takes down to
 * zero.
 */
#include "shop/vip_benefit_popup.h"

#include <algorithm>

#include "base/format.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kColumns = 4;    // So many tiers are in sight at once.
constexpr int kLastIndex = 4;  // From this tier on, the last four of the eight show.
// Also the length of one scroll step: slot 3 puts the strip at x = -546.
constexpr float kColumnWidth = 182;
constexpr float kScrollTime = 0.3f, kTooltipTime = 3;

// In the order of their tooltips, "ImageInfo1" to "ImageInfo6".
constexpr const char* kInfoButtons[] = {"ButtonPurchaseInfo", "ButtonXpInfo", "ButtonWheelInfo",
                                        "ButtonPageInfo",     "ButtonMaxBet", "ButtonMemberShip"};

}  // namespace

void CVipBenefitPopup::OnWake() {
    mInfo = CUIUtil::FindChild(Owner(), "Mask/Info");
    // The index is captured by value and tooltips count from 1, so button 0 opens "ImageInfo1".
    for (int i = 0; i < int(std::size(kInfoButtons)); ++i)
        CUIUtil::AddButtonListener(Owner(), kInfoButtons[i], {this, [this, i] { OnClickInfo(i + 1); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonLeft", {this, [this] { OnClickArrow(-1); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonRight", {this, [this] { OnClickArrow(1); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    // Both arrows stay hidden until the first scroll has ended and it is known which end of the
    // strip is reached.
    CUIUtil::Show(Owner(), "ButtonLeft", false);
    CUIUtil::Show(Owner(), "ButtonRight", false);
}

void CVipBenefitPopup::Open() {
    HideAllTooltip();
    Show();
    // Tiers count from 1 and slots from 0: tier 3 opens at slot 2, while tier 8 would give 7 and
    // is held at 4.
    ScrollTo(std::min(CUserData::GetInstance().GetVipLevel() - 1, kLastIndex));
}

void CVipBenefitPopup::ScrollTo(int slotIndex) {
    mSlotIndex = slotIndex;
    mOnScroll = true;
    HideAllLight();
    if (!mInfo) return;
    // An arrow click can't get here in mid-scroll, but Open can, and two tweens would then pull at
    // the same x.
    KillTweens(mInfo.Get());
    TweenX(mInfo.Get(), float(slotIndex) * -kColumnWidth, kScrollTime)
        .SetEase(Ease::OutQuint)
        .OnDone(this, [this] { OnScrollCompleted(); });
}

void CVipBenefitPopup::OnScrollCompleted() {
    mOnScroll = false;
    // Column 1 is the leftmost in sight. At slot 4, tier 6 lights column 2, while tier 1 gives -3
    // and lights none.
    const int column = CUserData::GetInstance().GetVipLevel() - mSlotIndex;
    if (column >= 1 && column <= kColumns) CUIUtil::Show(Owner(), Format("ImageLight{0}", column), true);
    CUIUtil::Show(Owner(), "ButtonLeft", mSlotIndex != 0);
    CUIUtil::Show(Owner(), "ButtonRight", mSlotIndex != kLastIndex);
}

void CVipBenefitPopup::OnClickArrow(int step) {
    const int next = mSlotIndex + step;
    if (mOnScroll || next < 0 || next > kLastIndex) return;
    PlayClick();
    ScrollTo(next);
}

void CVipBenefitPopup::OnClickInfo(int tooltip) {
    PlayClick();
    // Hiding also zeroes the countdown, so the new time has to be set after it.
    HideAllTooltip();
    CUIUtil::Show(Owner(), Format("ImageInfo{0}", tooltip), true);
    mTooltipShowTime = kTooltipTime;
}

void CVipBenefitPopup::OnUpdate(float seconds) {
    if (mTooltipShowTime <= 0) return;
    mTooltipShowTime -= seconds;
    if (mTooltipShowTime <= 0) HideAllTooltip();
}

void CVipBenefitPopup::OnClickClose() {
    PlayClick();
    Delete();
    CUIManager::GetInstance().OpenPreviousVip();
}

void CVipBenefitPopup::HideAllLight() {
    for (int i = 1; i <= kColumns; ++i)
        CUIUtil::Show(Owner(), Format("ImageLight{0}", i), false);
}

void CVipBenefitPopup::HideAllTooltip() {
    mTooltipShowTime = 0;
    for (int i = 1; i <= int(std::size(kInfoButtons)); ++i)
        CUIUtil::Show(Owner(), Format("ImageInfo{0}", i), false);
}
