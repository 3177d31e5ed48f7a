#pragma once

#include "engine/callback.h"
#include "engine/object.h"

// One coin on its way from a reward to the credit in the top bar.
class CCoinGetEffect {
  public:
    CCoinGetEffect(Object* sprite, float seconds, float delay, Callback<> arrived = {});

    void Start(Vec2 from, Vec2 to, float startScale, float endScale);
    bool Update(float seconds);  // true while it is busy

  private:
    Ref<Object> mSprite;
    Callback<> mArrived;
    Vec2 mFrom, mTo;
    float mStartScale = 0.8f, mEndScale = 0.4f;
    float mTimeLength, mDelayLength;
    float mDelay = 0, mPassedTime = 0;
    bool mEnabled = false;
};
