/*
 * Moves a light round a ring one place per step, slowing over the last places so that it stops on
 * the target.
 */
#include "titles/ulmara/light_run.h"

namespace {

constexpr float kLastSteps[] = {0.6f, 0.6f, 0.4f, 0.35f, 0.2f};  // by the places that are left
constexpr int kSlowPlaces = 4;

}  // namespace

void CLightRun::Start(int target) {
    mTarget = target;
    mSteps = 0;
    mPasses = false;
    mDelay = mStepTime;
}

bool CLightRun::Step() {
    if (mSteps >= mPlaces && Left() == 0) {
        if (!mPasses) return false;
        mPasses = false;
    }
    mPlace = (mPlace + 1) % mPlaces;
    // With 12 places and the target 2 ahead, the light passes it at full speed on step 14 and
    // stops there on step 26.
    if (++mSteps == mPlaces && Left() <= kSlowPlaces) mPasses = true;
    if (mSteps >= mPlaces && !mPasses && Left() <= kSlowPlaces) mDelay = kLastSteps[Left()];
    return true;
}
