/*
 * Counts an announced span on with the local tick clock, from what had passed at receipt.
 */
#include "base/server_timer.h"

#include <algorithm>

#include "base/clock.h"

void ServerTimer::Start(double length, double passed) {
    mLength = length;
    mPassed = passed;
    mStart = Clock::Ticks();
}

double ServerTimer::Passed() const {
    // Ticks become seconds before they are added: 30 s at receipt and 12 s of ticks give 42.
    return mPassed + static_cast<double>(Clock::Ticks() - mStart) / DateTime::kTicksPerSecond;
}

double ServerTimer::Remaining() const {
    return std::max(0.0, mLength - Passed());
}
