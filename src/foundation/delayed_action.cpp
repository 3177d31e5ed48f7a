/*
 * Adds up frame time until the target is reached, then fires the callback once.
 */
#include "foundation/delayed_action.h"

#include "foundation/call_safely.h"

CDelayedAction& CDelayedAction::Set(int groupId, float time, Callback<> callback) {
    mAction = std::move(callback);
    mPassedTime = 0;
    mTargetTime = time;
    mGroupId = groupId;
    mIsEnabled = true;
    return *this;
}

bool CDelayedAction::Check(float passedTime) {
    mPassedTime += passedTime;
    if (mPassedTime < mTargetTime) return true;
    // Off before the callback runs, so a failure in it still leaves the action finished.
    mIsEnabled = false;
    CallSafely("A delayed action failed : {0}", [this] { mAction.Fire(); });
    return false;
}
