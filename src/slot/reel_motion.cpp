/*
 * Turns elapsed time into speed factors and bounce offsets along sine and cosine curves. Callers
 * pass the seconds since the last call, not a total: each object sums them up itself until its
 * duration is full.
 */
#include "slot/reel_motion.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

// Adds the time and gives the part of the whole that has passed, 0 to 1.
float Advance(float& passed, float total, float seconds) {
    // Capped at the total, so the sum ends exactly on it and the >= tests in IsCompleted come
    // true.
    passed = std::min(passed + seconds, total);
    // A zero duration counts as finished at once, which also avoids dividing by zero.
    return total > 0 ? passed / total : 1;
}

}  // namespace

void CSpeedControl::Reset() {
    mPassedTime = 0;
    mLastSpeed = mStartSpeed;
}

void CSpeedControl::Update(float passedTime) {
    float part = Advance(mPassedTime, mTotalTime, passedTime);
    mLastSpeed = mStartSpeed + (mEndSpeed - mStartSpeed) * std::sin(part * kPi / 2);
}

void CAccelator::Start(float targetTime) {
    mTotalTime = targetTime;
    mPassedTime = 0;
}

float CAccelator::Update(float passedTime) {
    return std::sin(Advance(mPassedTime, mTotalTime, passedTime) * kPi / 2);
}

void CBouncyControl::SetBound(float bouncyForce, float bouncyDuration, float rotate, int bouncyMode) {
    mBouncyForce = bouncyForce;
    mBouncyDuration = bouncyDuration;
    mRotate = rotate;
    mBouncyMode = bouncyMode;
    mPassedTime = 0;
}

float CBouncyControl::GetCurrentBouncyDelta(float passedTime) {
    float part = Advance(mPassedTime, mBouncyDuration, passedTime);
    float swing = std::cos(2 * kPi * mRotate * part);
    if (mBouncyMode == 0) return mBouncyForce * swing * std::cos(part * kPi / 2);
    if (mBouncyMode == kNoSwing) return mBouncyForce * std::cos(part * kPi / 2);
    // The inner sine runs ahead of time, so this swing dies down sooner: at part 0.5 the factor is
    // about 0.44, against 0.71 in mode 0.
    return mBouncyForce * swing * std::cos(std::sin(part * kPi / 2) * kPi / 2);
}
