#pragma once

// For a screen that waits for what the server tells: when it asks again, since the answer may have been lost.
class RepeatPause {
  public:
    // Each frame while it is missing. True once nothing has been on its way for a while.
    bool IsOver(float seconds, bool isOnItsWay) {
        mLeft = isOnItsWay ? kPause : mLeft - seconds;
        if (mLeft > 0) return false;
        mLeft = kPause;
        return true;
    }

  private:
    static constexpr float kPause = 3;

    float mLeft = kPause;
};
