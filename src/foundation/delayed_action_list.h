#pragma once

#include <deque>

#include "foundation/delayed_action.h"

// The actions that wait, in the order of adding. The main scene's controller owns one and runs it each frame.
class CDelayedActionList {
  public:
    void Add(CDelayedAction action);
    void CancelGroup(int groupId);
    void Clear();
    // What an action adds is visited in the same walk, with the same frame's time.
    void Process(float frameSeconds);

  private:
    std::deque<CDelayedAction> mActions;  // a deque: adding moves none that runs
    bool mRunning = false;
};
