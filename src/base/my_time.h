#pragma once

#include <cstdint>

inline namespace G_UTIL {

// The stopwatch behind every periodic check, retry pause, count-up and time-out.
class CMyTime {
  public:
    CMyTime() { Catch(); }

    void Catch();             // starts again at 0
    float GetSecond() const;  // since the last catch

    static float ToSecond(int64_t ticks);
    static int GetDayofWeek();  // today by the device's date, Sunday 0 to Saturday 6

  private:
    int64_t mOldTick = 0;
};

}  // namespace G_UTIL
