#pragma once

#include "engine/callback.h"

// Calls a function once after so many seconds of frame time: retries, steps of an animation, pauses between
// reel stops. The usual call is
//
//     manager->AddDelayedActon(CDelayedAction::Create().Set(group, seconds, {this, [this] { ... }}));
//
// Its owner cancels all of its group when it goes away.
class CDelayedAction {
  public:
    static CDelayedAction Create() { return {}; }
    CDelayedAction& Set(int groupId, float time, Callback<> callback);

    bool IsEnabled() const { return mIsEnabled; }
    void SetDisable() { mIsEnabled = false; }
    int GetGroupId() const { return mGroupId; }
    bool Check(float passedTime);  // runs it when it is due; true while it still waits

  private:
    Callback<> mAction;
    float mPassedTime = 0, mTargetTime = 0;
    int mGroupId = -1;
    bool mIsEnabled = false;
};
