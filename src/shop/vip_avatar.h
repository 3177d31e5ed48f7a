#pragma once

#include "engine/motion/skeleton.h"
#include "lobby/avatar_skin.h"

// A player's figure on the VIP card: a short one beside the numbers, and a tall one in the outfitter that
// moves in whatever it tries on.
class CVipAvatar : public Behaviour {
  public:
    explicit CVipAvatar(bool isShort) : mIsShort(isShort) {}

    void Stand(const CAvatarSkin& skin);
    void TryOn(const CAvatarSkin& skin);  // taps while it moves only change what it wears

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void PlayIdle();

    Ref<Skeleton> mAni;
    CAvatarSkin mSkin;
    bool mIsShort;
    float mActionTime = 0;  // Seconds until the figure stands idle again.
};
