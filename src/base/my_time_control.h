#pragma once

#include <functional>

#include "base/my_time.h"

inline namespace G_UTIL {

// Slow motion: brings the game's time scale down, holds it and brings it back. Its owner updates it each
// frame and gives it the way to set the scale. It measures real time, so it doesn't slow itself down.
class CMyTimeControl {
  public:
    enum Status { ST_SLOW_IN, ST_SLOW, ST_SLOW_OUT, ST_SLOW_COMPLETED };

    explicit CMyTimeControl(std::function<void(float)> setTimeScale)
        : mSetTimeScale(std::move(setTimeScale)) {}

    // Lengths in seconds; a target of 1 is normal speed.
    void Set(float slowIn, float slowTime, float slowOut, float slowTarget);
    bool Update();  // true once, in the frame that reaches normal speed again
    void RestoreTimeScale() { mSetTimeScale(1); }

  private:
    float Progress(float length) const;  // of the present status, 0 to 1
    void Enter(Status status);

    std::function<void(float)> mSetTimeScale;
    Status m_iStatus = ST_SLOW_COMPLETED;
    float m_fSlowInTime = 0;
    float m_fSlowTime = 0;
    float m_fSlowOutTime = 0;
    float m_fSlowTarget = 1;
    CMyTime m_Time;  // since the status began
};

}  // namespace G_UTIL
