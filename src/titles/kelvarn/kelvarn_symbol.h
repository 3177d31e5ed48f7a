#pragma once

#include "slot/symbol_object.h"
#include "titles/kelvarn/kelvarn_vibrator.h"

inline namespace GAME {

// A block of stone with a symbol on it. It shakes, falls, and bounces where it lands. Its reel moves it on.
class CKelvarnSymbol : public CSymbolObject {
  public:
    void StartVibrator();
    // After `delay` seconds, down to `dropPos`. With `quake` it bounces there.
    void StartDrop(float delay, float dropPos, bool quake);
    void UpdateSymbol(float seconds);

    bool HasLanded() const { return mStatus != SS_VIBRATION && mStatus != SS_DROP; }
    bool IsIdle() const { return mStatus == SS_IDLE; }

  private:
    enum SYM_STATUS { SS_IDLE, SS_VIBRATION, SS_BOUND, SS_DROP };
    void Begin(SYM_STATUS status);
    void Vibrate(float seconds);
    void Drop();
    void Land();
    void Bounce();

    SYM_STATUS mStatus = SS_IDLE;
    float mTime = 0;  // in this status
    Vec2 mStart;      // where it began

    static constexpr float kShakeSpeed = 1440;
    CKelvarnVibrator mVibrator{kShakeSpeed};
    float mMinAngle = 0, mMaxAngle = 0;  // how strong the second and the first half of this turn are

    float mDropDelay = 0, mDropPos = 0;
    bool mQuake = false;
    float mForce = 0;  // of the bounce, up to 1
    bool mToLeft = false;
};

}  // namespace GAME
