/*
 * Runs a belt of cells downwards, wraps those that leave the window and brings a result to rest at
 * a set height. Update hands each frame to the current mode: an optional jump, the run, then an
 * optional settling bounce. In the run, MoveSymbols begins the stop once the time limit is on and
 * the spin time is over; the derived class lays the result and Approach moves it to its target.
 * The cells stay sorted from top to bottom, which Reposition relies on and restores.
 */
#include "slot/reel_core.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"

namespace {

constexpr float kStepsInOneFrame = 5;
constexpr float kSkippedStopFactor = 1.2f;
constexpr float kRaisedSpeed = 1.2f;
constexpr float kSpringTurns = 1.5f;

}  // namespace

// Set-up

void ReelCore::SetBaseInfo(const ReelBase& base) {
    if (base.stepHeight <= 0) LogError(Format("reel without a step: {0}", base.stepHeight));
    mBase = base;
    SetMoveSpeedOnly(base.moveSpeed);
}

void ReelCore::SetMoveSpeedOnly(float moveSpeed) {
    if (moveSpeed <= 0) LogError(Format("reel without a speed: {0}", moveSpeed));
    mBase.moveSpeed = moveSpeed;
    // Update cuts longer frames to this time, so at speed factor 1 the belt moves five cells at
    // most: 100 / 1000 * 5 = 0.5 s for cells 100 apart at 1000 units a second. Without a speed it
    // is 0 and the reel stands still.
    mLongestStep = moveSpeed > 0 ? mBase.stepHeight / moveSpeed * kStepsInOneFrame : 0;
}

void ReelCore::SetBoundInfo(const ReelBound& bound) {
    mBound = bound;
}

void ReelCore::SetSpinCompleteTrigger(OnSpinCompletedCallback callback, int reelIndex) {
    mSpinCompleteTriggerCallback = std::move(callback);
    mReelIndex = reelIndex;
}

void ReelCore::EnableAccelator(bool isEnabled, float time) {
    mAccelatorTime = isEnabled ? time : 0;
}

void ReelCore::AddCell(SymbolCell* symbol) {
    if (!symbol) {
        LogError("error symbol is null");
        return;
    }
    mCells.push_back(symbol);
}

SymbolCell* ReelCore::CellAt(int index) const {
    return index >= 0 && index < CellCount() ? mCells[size_t(index)].Get() : nullptr;
}

void ReelCore::RepositionAllSymbols() {
    float y = mBase.bottomLimit;
    for (auto cell = mCells.rbegin(); cell != mCells.rend(); ++cell, y += mBase.stepHeight)
        (*cell)->SetY(y);
}

void ReelCore::SetResultSymbol(int row1, int row2, int row3) {
    mResultSymbol[0] = row1;
    mResultSymbol[1] = row2;
    mResultSymbol[2] = row3;
}

// The speed

void ReelCore::EnableSpeedUpControl(bool isEnabled, bool startNow) {
    // SetMove clears the running flag, so `startNow` has to be given after that call to count for
    // the spin.
    mUp = {isEnabled, isEnabled && startNow};
    if (isEnabled) mSpeedUp.Reset();
}

void ReelCore::EnableSpeedDownControl(bool isEnabled, bool startNow, bool onlyAfterSpeedUp) {
    mSpeedDownOnlyAfterUp = onlyAfterSpeedUp;
    mDown = {isEnabled, isEnabled && startNow};
    if (isEnabled) mSpeedDown.Reset();
}

// Advances the start-up ramp as well as reading it, so call it once a frame. The factors multiply:
// a ramp at 0.5 and a speed-up at 1.2 give 0.6.
float ReelCore::SpeedFactor(float seconds) {
    float factor = mAccelator.IsCompleted() ? 1 : mAccelator.Update(seconds);
    if (mUp.running) factor *= mSpeedUp.GetLastSpeed();
    if (mDown.running) factor *= mSpeedDown.GetLastSpeed();
    return factor;
}

void ReelCore::StartSpeedDown() {
    if (!mDown.configured) return;
    if (mUp.running) {
        mUp.running = false;
        mSpeedUp.Reset();
        // Must equal the factor that mSpeedUp ends on, also 1.2, so that a fully raised speed
        // falls without a jump.
        if (mSlowing.handOver) mSpeedDown.SetStartSpeed(kRaisedSpeed);
    } else if (mSpeedDownOnlyAfterUp) {
        return;
    }
    mDown.running = true;
}

// The spin

void ReelCore::SetMove(float startDelayTime, float totalSpinTime, bool isUpBoundEnabled,
                       bool isDownBoundEnabled) {
    mUp.running = mDown.running = false;
    mSpeedUp.Reset();
    mSpeedDown.Reset();
    mAccelator.Start(mAccelatorTime);
    mStartDelay = startDelayTime;
    mTargetSpinTime = totalSpinTime;
    mCurrentSpinTime = 0;
    mIsSpinSkip = false;
    mFinalStep = false;
    mIsDownBoundEnabled = isDownBoundEnabled;
    // An empty belt counts as completed at once, which also keeps Update from asking for its top
    // and bottom cells.
    mIsMoving = !mCells.empty();

    bool jump = isUpBoundEnabled && mBound.upBoundTime > 0;
    mMode = jump ? MODE_UP_BOUND : MODE_MOVE;
    mRising = true;
    mBoundDistance = 0;
    if (jump) CatchAllSymbol(0);
}

// Works only during the run, before the time is over. It uses up the spin time, but while the time
// limit is off the reel still runs on.
void ReelCore::SetSpinSkip() {
    if (mIsSpinSkip || mMode != MODE_MOVE || mFinalStep) return;
    if (mCurrentSpinTime >= mTargetSpinTime) return;
    mIsSpinSkip = true;
    mCurrentSpinTime = mTargetSpinTime;
}

void ReelCore::Update(float passedTime) {
    if (!mIsMoving) return;
    float seconds = std::min(passedTime, mLongestStep);
    if (mUp.running) mSpeedUp.Update(seconds);
    if (mDown.running) mSpeedDown.Update(seconds);
    if (mStartDelay > 0) {
        mStartDelay -= seconds;
        return;
    }
    switch (mMode) {
        case MODE_MOVE:
            MoveSymbols(seconds);
            break;
        case MODE_UP_BOUND:
            MoveUpBound(seconds);
            break;
        case MODE_DOWN_BOUND:
            MoveDownBound(seconds);
            break;
    }
}

// Rises and falls at one speed: with distance 30 and time 0.1, a frame of 0.02 s moves 6. Clamping
// both ends brings the belt back exactly to its start.
void ReelCore::MoveUpBound(float seconds) {
    float step = mBound.upBoundDistance * seconds / mBound.upBoundTime;
    mBoundDistance += mRising ? step : -step;
    if (mRising && mBoundDistance >= mBound.upBoundDistance) {
        mBoundDistance = mBound.upBoundDistance;
        mRising = false;
    } else if (!mRising && mBoundDistance <= 0) {
        mBoundDistance = 0;
        mCurrentSpinTime = 0;
        mMode = MODE_MOVE;
    }
    MoveAllSymbolFromBase(mBoundDistance);
}

void ReelCore::MoveSymbols(float seconds) {
    mCurrentSpinTime += seconds;
    float distance = SpeedFactor(seconds) * mBase.moveSpeed * seconds;
    if (!mFinalStep) {
        MoveAllSymbol(-distance);
    } else if (Approach(distance)) {
        return;
    }
    if (GetBottomSymbolPos() <= mBase.bottomOutsidePos) Reposition(mBase.bottomOutsidePos);
    // The result is laid on the belt as it now stands, so that all of it comes from above the window.
    if (!mFinalStep && mEnableTimeLimit && CheckSpinTime()) BeginStop();
    if (!mFinalStep) OnScrolled();
}

void ReelCore::BeginStop() {
    StartSpeedDown();
    mFinalStep = true;
    PlaceResult();
    // Approach measures by the lowest result row, so without that cell the reel stops here and
    // neither callback is called.
    if (mFinal[2]) return;
    LogError(Format("reel {0} has too few cells for a result", mReelIndex));
    mIsMoving = false;
}

// Moves the laid result towards its place; true once it stands there.
bool ReelCore::Approach(float distance) {
    float target = mUseSecondLimit ? mBase.bottomLimit2 : mBase.bottomLimit;
    bool overshoots = mIsDownBoundEnabled && mBound.downBoundType == ReelBound::DOWN_BOUND_SMOOTH;
    // A smooth stop runs past the resting place and is lifted back by MoveDownBound: with limit 0
    // and distance 20 the target is -20.
    if (overshoots) target -= mBound.downBoundDistance;

    float left = mFinal[2]->GetY() - target;
    if (mIsSpinSkip) distance *= kSkippedStopFactor;
    MoveAllSymbol(-std::min(distance, left));
    if (distance < left) return false;

    // A long last frame takes several cells out of the window, which are needed above the result.
    Reposition(mIsDownBoundEnabled ? std::min(mBase.bottomOutsidePos, target - 1)
                                   : GetLowestAtRest(mBase) - 1);
    ProcessMoveComplete();
    return true;
}

void ReelCore::ProcessMoveComplete() {
    mSpinCompleteTriggerCallback(mReelIndex);
    if (mIsDownBoundEnabled && mBound.downBoundTime > 0) {
        SetDownBound();
    } else {
        mIsMoving = false;
    }
}

void ReelCore::SetDownBound() {
    bool spring = mBound.downBoundType == ReelBound::DOWN_BOUND_SPRING;
    mMode = MODE_DOWN_BOUND;
    mBoundDistance = mBound.downBoundDistance;
    // A smooth stop has overshot, so its base is caught that much higher, at the resting place; a
    // spring swings around where it stands.
    CatchAllSymbol(spring ? 0 : mBound.downBoundDistance);
    if (spring)
        mBoundControl.SetBound(mBound.downBoundDistance, mBound.downBoundTime, kSpringTurns,
                               mBound.bouncyMode);
}

void ReelCore::MoveDownBound(float seconds) {
    if (mBound.downBoundType == ReelBound::DOWN_BOUND_SPRING) {
        float offset = mBoundControl.GetCurrentBouncyDelta(seconds);
        if (mBoundControl.IsCompleted()) return Finish();
        MoveAllSymbolFromBase(-offset);
        return;
    }
    float step = mBound.downBoundDistance * seconds / mBound.downBoundTime;
    mBoundDistance -= step;
    // The last step is left to Finish, which sets the cells by their base, so rounding from
    // earlier steps does not remain.
    if (mBoundDistance > 0) return MoveAllSymbol(step);
    Finish();
}

void ReelCore::Finish() {
    MoveAllSymbolFromBase(0);
    mIsMoving = false;
    // Cells kept during the overshoot can now lie below the lowest resting one and go to the top.
    // The margin of 1 spares that one itself.
    if (mBound.downBoundType == ReelBound::DOWN_BOUND_SMOOTH) Reposition(GetLowestAtRest(mBase) - 1);
    // Comes last, when IsCompleted is already true, so the callback sees a settled reel.
    mFinalCallback(mReelIndex);
}

// The belt

// The cells below `basePos` go to the top, in their order.
void ReelCore::Reposition(float basePos) {
    auto wrapped = std::ranges::find_if(mCells, [&](auto& cell) { return cell->GetY() < basePos; });
    // If the whole belt has passed, no cell is left to stack on, so the bottom limit serves
    // instead.
    float y = wrapped == mCells.begin() ? mBase.bottomLimit : GetTopSymbolPos();
    bool everyOther = true;
    // Goes from the lowest cell up. With cells at 200, 100, 0 and -100 and `basePos` 50, -100
    // moves to 300 and 0 to 400; the rotation then puts these two first, so the list is sorted
    // again.
    for (auto cell = mCells.end(); cell != wrapped; everyOther = !everyOther) {
        --cell;
        OnWrapCell(**cell, everyOther, mFinalStep);
        y += mBase.stepHeight;
        (*cell)->SetY(y);
    }
    std::rotate(mCells.begin(), wrapped, mCells.end());
}

void ReelCore::MoveAllSymbol(float distance) {
    for (auto& cell : mCells)
        cell->MoveY(distance);
}

void ReelCore::MoveAllSymbolFromBase(float distance) {
    for (auto& cell : mCells)
        cell->MoveFromBasePos(distance);
}

void ReelCore::CatchAllSymbol(float delta) {
    for (auto& cell : mCells)
        cell->CatchPos(delta);
}
