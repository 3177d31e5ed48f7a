/*
 * Measures elapsed time as the clock's present tick count minus the count kept by the last catch.
 */
#include "base/my_time.h"

#include "base/clock.h"

void CMyTime::Catch() {
    mOldTick = Clock::Ticks();
}

float CMyTime::GetSecond() const {
    return ToSecond(Clock::Ticks() - mOldTick);
}

float CMyTime::ToSecond(int64_t ticks) {
    // Ten million ticks make one second, so 25,000,000 ticks give 2.5.
    return static_cast<float>(ticks) * 0.0000001f;
}

int CMyTime::GetDayofWeek() {
    return Clock::Date().DayOfWeek();
}
