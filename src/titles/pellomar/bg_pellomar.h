#pragma once

#include "foundation/ui_util.h"

// What lies behind the machine of Pellomar: the fair by day. For free spins night falls, and its star comes
// out of his wagon. Each step is one of the machine's.
class CBGPellomar {
  public:
    static constexpr float kMoveTime = 0.3f;

    void Init(Object* scenery, Object* machine);

    void OpenDoor(bool open);
    void StartPellomarOut();
    void StartPellomarIn();
    void Hide() { CUIUtil::Show(mPellomar, false); }
    void Play(const char* state);

    void StartFade(bool night);
    void ChangeBg(bool night);  // at the end of a fade

  private:
    void MovePellomar(float y, float scale);

    Ref<Image> mSun, mNight;
    Ref<Object> mNormalBg, mFreeBg;  // around the reels
    Ref<Object> mDoor, mDoorOpen, mPellomar;
};
