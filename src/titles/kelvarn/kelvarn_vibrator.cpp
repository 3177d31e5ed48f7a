/*
 * Turns passing time into a sine from -1 to 1 and counts full turns. The loop carries the excess
 * over 360 degrees, so one long step may count several.
 */
#include "titles/kelvarn/kelvarn_vibrator.h"

#include <cmath>
#include <numbers>

void CKelvarnVibrator::Reset() {
    mAngle = 0;
    mRotateCount = 0;
}

float CKelvarnVibrator::Update(float passedTime) {
    constexpr float kFullTurn = 360;
    mAngle += mRotateSpeed * passedTime;
    for (; mAngle > kFullTurn; mAngle -= kFullTurn)
        mRotateCount++;
    return std::sin(mAngle / kFullTurn * 2 * std::numbers::pi_v<float>);
}
