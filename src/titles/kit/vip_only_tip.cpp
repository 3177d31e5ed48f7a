/*
 * Shows a tip for three seconds, then fades it out together with the image of the VIP button.
 * mTime is both clock and switch: Show sets it to 0, Update advances it, and at -1 Update does
 * nothing.
 */
#include "titles/kit/vip_only_tip.h"

#include <algorithm>

#include "foundation/ui_util.h"

namespace {

constexpr float kShowTime = 3, kTipFadeTime = 0.3f;

}  // namespace

void CVipOnlyTip::Init(Image* tip, Button* goVip) {
    mTip = tip;
    mGoVip = goVip;
    Hide();
}

void CVipOnlyTip::Show(bool canGoVip) {
    mTime = 0;
    if (mGoVip) mGoVip->SetInteractable(canGoVip);
    SetAlpha(1);
    CUIUtil::Show(mTip, true);
}

void CVipOnlyTip::Hide() {
    mTime = -1;
    CUIUtil::Show(mTip, false);
}

void CVipOnlyTip::Update(float seconds) {
    if (mTime < 0) return;
    mTime += seconds;
    // At 3.15 seconds the alpha is 0.5; the lower bound catches a frame that oversteps the end.
    if (mTime > kShowTime) SetAlpha(std::max(1 - (mTime - kShowTime) / kTipFadeTime, 0.0f));
    if (mTime >= kShowTime + kTipFadeTime) Hide();
}

void CVipOnlyTip::SetAlpha(float alpha) {
    Image* button = mGoVip ? mGoVip->Owner()->Get<Image>() : nullptr;
    for (Image* image : {mTip.Get(), button})
        if (image) image->SetAlpha(alpha);
}
