#pragma once

#include <cstdint>

#include "base/date_time.h"
#include "player.h"

// The server's own time, by which it measures spans. It began as the local date, so what older databases hold
// is still right. From then on it goes evenly, whatever becomes of the time zone, the summer time and the
// clock.
class SteadyTime {
  public:
    explicit SteadyTime(Players& players);
    DateTime Now();

  private:
    void KeepAhead(int64_t ticks);

    Players& mPlayers;
    int64_t mAhead = 0;  // of the universal date, as it is kept for the next start
    int64_t mBegin = 0;  // where the stopwatch had its 0
};
