/*
 * Dresses a skeleton and switches it between a looping idle pose and a two-second action. Stand()
 * resets it to idle, TryOn() starts the action, and OnUpdate() counts it down and returns to idle.
 */
#include "shop/vip_avatar.h"

namespace {

constexpr float kActionTime = 2;

}  // namespace

void CVipAvatar::OnWake() {
    mAni = Owner()->Get<Skeleton>();
    Stand(mSkin);
}

void CVipAvatar::Stand(const CAvatarSkin& skin) {
    // Kept even without a skeleton, so that OnWake() can show it later.
    mSkin = skin;
    if (!mAni) return;
    mAni->Clear();
    PlayIdle();
    mSkin.Apply(*mAni);
    mAni->Advance(0);
}

void CVipAvatar::PlayIdle() {
    mActionTime = 0;
    if (mIsShort)
        mAni->Play(mSkin.woman ? "woman_standing_S" : "man_standing_S", true);
    else
        mAni->Play(mSkin.woman ? "woman_standing_L" : "man_standing_L", true);
}

void CVipAvatar::TryOn(const CAvatarSkin& skin) {
    mSkin = skin;
    if (!mAni) return;
    mSkin.Apply(*mAni);
    if (mActionTime > 0) return;
    mActionTime = kActionTime;
    mAni->Play(mSkin.woman ? "woman_L" : "man_L", false);
}

void CVipAvatar::OnUpdate(float seconds) {
    if (mActionTime <= 0) return;
    mActionTime -= seconds;
    if (mActionTime <= 0 && mAni) PlayIdle();
}
