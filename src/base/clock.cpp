#include "base/clock.h"

#include <ctime>

#include <atomic>

namespace {

// Atomic because the local server's and the log's threads ask for the date too.
std::atomic<bool> sIsManual{false};
std::atomic<int64_t> sTicks{0};
std::atomic<int64_t> sDate{0};

int64_t TicksOf(const timespec& time) {
    return time.tv_sec * DateTime::kTicksPerSecond + time.tv_nsec / 100;
}

}  // namespace

int64_t Clock::Ticks() {
    if (sIsManual) return sTicks;
    timespec now;
    clock_gettime(CLOCK_BOOTTIME, &now);  // unlike CLOCK_MONOTONIC it counts while the phone sleeps
    return TicksOf(now);
}

DateTime Clock::Date() {
    const DateTime date = UniversalDate();
    if (sIsManual) return date;
    const time_t now = (date.Ticks() - DateTime::kUnixEpoch) / DateTime::kTicksPerSecond;
    tm local;
    localtime_r(&now, &local);
    return date.PlusSeconds(double(local.tm_gmtoff));
}

DateTime Clock::UniversalDate() {
    if (sIsManual) return DateTime(sDate);
    timespec now;
    clock_gettime(CLOCK_REALTIME, &now);
    return DateTime(DateTime::kUnixEpoch + TicksOf(now));
}

void Clock::UseManual(DateTime startDate) {
    sTicks = Ticks();  // stopwatches that run already go on from where they are
    sDate = startDate.Ticks();
    sIsManual = true;
}

void Clock::Advance(double seconds) {
    const auto ticks = static_cast<int64_t>(seconds * DateTime::kTicksPerSecond + 0.5);
    sTicks += ticks;
    sDate += ticks;
}

bool Clock::IsManual() {
    return sIsManual;
}

void Clock::UseSystem() {
    sIsManual = false;
}
