/*
 * Switches the scenery between day and night and moves a figure in and out of a door. Init must
 * come first, as it finds the objects and sets the starting state: door closed, figure hidden,
 * day. The moves and fades only start tweens and return at once, so the caller waits kMoveTime
 * before the next step and finishes a fade with ChangeBg.
 */
#include "titles/pellomar/bg_pellomar.h"

#include "engine/motion/tween.h"

namespace {

constexpr float kInside = -100, kOutside = -151;  // height of his place
constexpr float kInsideScale = 0.5f;

}  // namespace

void CBGPellomar::Init(Object* scenery, Object* machine) {
    mSun = CUIUtil::FindImage(scenery, "bgsun");
    mNight = CUIUtil::FindImage(scenery, "bgnight");
    mDoor = CUIUtil::FindChild(scenery, "door");
    mDoorOpen = CUIUtil::FindChild(scenery, "dooropen");
    mPellomar = CUIUtil::FindChild(scenery, "pellomar");
    mNormalBg = CUIUtil::FindChild(machine, "nbg");
    mFreeBg = CUIUtil::FindChild(machine, "fbg");
    OpenDoor(false);
    Hide();
    ChangeBg(false);
}

void CBGPellomar::OpenDoor(bool open) {
    CUIUtil::Show(mDoor, !open);
    CUIUtil::Show(mDoorOpen, open);
}

void CBGPellomar::StartPellomarOut() {
    if (!mPellomar) return;
    // Place and size are set outright, so that the tween has the same start each time: from -100
    // to -151 in height and from 0.5 to 1 in scale.
    mPellomar->SetY(kInside);
    mPellomar->SetScale(kInsideScale);
    CUIUtil::Show(mPellomar, true);
    Play("anistand");
    MovePellomar(kOutside, 1);
}

void CBGPellomar::StartPellomarIn() {
    MovePellomar(kInside, kInsideScale);
}

void CBGPellomar::MovePellomar(float y, float scale) {
    if (!mPellomar) return;
    TweenY(mPellomar.Get(), y, kMoveTime);
    TweenScale(mPellomar.Get(), scale, kMoveTime);
}

void CBGPellomar::Play(const char* state) {
    CUIUtil::PlayState(mPellomar.Get(), state);
}

void CBGPellomar::StartFade(bool night) {
    Image *coming = (night ? mNight : mSun).Get(), *going = (night ? mSun : mNight).Get();
    // A fade needs both pictures; without one of them the change is left to ChangeBg.
    if (!coming || !going) return;
    CUIUtil::Show(coming, true);
    // Starts invisible, since the picture may still have full alpha from before.
    coming->SetAlpha(0);
    TweenAlpha(coming, 1, kMoveTime);
    TweenAlpha(going, 0, kMoveTime);
}

// Completes what a fade leaves open: the old picture is then transparent but still shown, and the
// frames around the reels have not changed.
void CBGPellomar::ChangeBg(bool night) {
    CUIUtil::Show(mSun, !night);
    CUIUtil::Show(mNight, night);
    CUIUtil::Show(mNormalBg, !night);
    CUIUtil::Show(mFreeBg, night);
}
