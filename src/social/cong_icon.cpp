/*
 * Runs a short pop-up of a player's picture as one countdown: Set loads the picture, picks the
 * animation and starts it, and Update shows the icon, then hides it at zero.
 */
#include "social/cong_icon.h"

#include "base/random_util.h"
#include "engine/motion/animation.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kIconLifeTime = 2.834f;  // of its animation
constexpr float kMostDelay = 0.3f;       // so that they don't come all at once
constexpr int kIconPictureSize = 65;

}  // namespace

CCongIcon::CCongIcon(Object* icon, const CPanel& bar) : mBar(bar), mIcon(icon) {
    mPicture.SetTarget(CUIUtil::FindImage(icon, "ImageIconBg/ImageIcon"));
}

void CCongIcon::Set(const std::string& userId, bool isGreeting) {
    mPicture.ShowPlayer(&mBar, userId, kIconPictureSize, nullptr);
    CUIUtil::Show(mIcon.Get(), "ImageAni", !isGreeting);
    CUIUtil::Show(mIcon.Get(), "ImageHiAni", isGreeting);
    // A random part of 0.5 makes this 2.984, so Update keeps waiting 0.15 seconds before it shows
    // the icon.
    mTimeLeft = kIconLifeTime + CRandomUtil::GetValue() * kMostDelay;
    mOn = true;
}

void CCongIcon::Update(float seconds) {
    if (!mOn) return;
    mTimeLeft -= seconds;
    if (mTimeLeft <= kIconLifeTime) CUIUtil::Show(mIcon, true);  // its animation begins
    if (mTimeLeft > 0) return;
    mOn = false;
    CUIUtil::Show(mIcon, false);
}
