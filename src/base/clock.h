#pragma once

#include <cstdint>

#include "base/date_time.h"

// The program's one source of time. Stopwatches, frames and timers read `Ticks`, which never goes back and
// counts while the phone sleeps; dates read `Date`, the device's local wall clock.
// The pilot and the tests drive both by hand, so that an hour of play takes seconds.
class Clock {
  public:
    static int64_t Ticks();  // of 100 nanoseconds
    static DateTime Date();
    static DateTime UniversalDate();  // which no time zone and no summer time moves

    static void UseManual(DateTime startDate);  // changes the date; `Ticks` goes on from where it is
    static void Advance(double seconds);        // by hand only
    static bool IsManual();
    static void UseSystem();
};
