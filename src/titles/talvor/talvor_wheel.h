#pragma once

#include "base/my_time.h"
#include "engine/motion/animation.h"
#include "engine/object.h"

// Talvor's prize wheel: twelve segments that turn once after a win and stop on the symbol of the answer. A
// pointer flicks as the pegs between the segments pass it.
class CTalvorWheel {
  public:
    void Init(Object* disc, Object* pointer);  // the pointer may be none
    void Turn(int symbol);
    bool IsTurning() const { return mTurn.IsRunning(); }
    void Update();  // each frame of a turn

  private:
    static float FindTargetAngle(int symbol);
    void Flick();

    Ref<Object> mDisc, mPointer;
    Tween mTurn;
    CMyTime mSinceFlick;
    int mLastPeg = -1;
};
