/*
 * Adds a stopwatch to a starting point, so that Now() doesn't jump when the system clock is set.
 * The lead over the universal date is saved, and a restart goes on from it.
 */
#include "steady_time.h"

#include <cstdlib>

#include "base/clock.h"

namespace {

constexpr std::string_view kSteadyTime = "steadytime";

}  // namespace

SteadyTime::SteadyTime(Players& players) : mPlayers(players) {
    const int64_t date = Clock::UniversalDate().Ticks(), zone = Clock::Date().Ticks() - date;
    KeepAhead(players.LoadState(kEverybody, kSteadyTime)["ahead"].AsInt(zone));
    mBegin = date + mAhead - Clock::Ticks();
}

DateTime SteadyTime::Now() {
    const DateTime now(mBegin + Clock::Ticks());
    const int64_t ahead = now.Ticks() - Clock::UniversalDate().Ticks();
    // A clock set back by an hour makes the lead an hour longer. Drift of up to a second isn't
    // saved.
    if (std::abs(ahead - mAhead) > DateTime::kTicksPerSecond) KeepAhead(ahead);  // the clock was set
    return now;
}

void SteadyTime::KeepAhead(int64_t ticks) {
    mAhead = ticks;
    mPlayers.SaveState(kEverybody, kSteadyTime, Json::Object().Set("ahead", ticks));
}
