#include "base/server_timer.h"

#include <algorithm>

#include "base/clock.h"

void ServerTimer::Start(double length, double passed) {
    length_ = length;
    passed_ = passed;
    start_ = Clock::Ticks();
}

double ServerTimer::Passed() const {
    return passed_ + static_cast<double>(Clock::Ticks() - start_) / DateTime::kTicksPerSecond;
}

double ServerTimer::Remaining() const {
    return std::max(0.0, length_ - Passed());
}

double ServerTimer::Fraction() const {
    return length_ > 0 ? std::clamp(Passed() / length_, 0.0, 1.0) : 1;
}
