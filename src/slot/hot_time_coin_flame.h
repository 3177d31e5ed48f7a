#pragma once

#include "engine/motion/animation.h"
#include "engine/object.h"

// The flame around a machine's win display while a hot-time bonus counts up. Its states are "cfstart" and
// "cfend".
class CHotTimeCoinFlame {
  public:
    void Init(Object* target);
    explicit operator bool() const { return bool(mTarget); }
    void SetPos(float x, float y);
    void Hide();
    void StartFlame();
    void StopFlame();  // it stays visible until hidden

  private:
    Ref<Object> mTarget;
    Ref<Animator> mAni;
};
