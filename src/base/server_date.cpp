/*
 * Counts the server's time on with the local tick clock: `Set` stores the date and the tick count
 * together, and `Now` adds the ticks since then.
 */
#include "base/server_date.h"

#include "base/clock.h"

void ServerDate::Set(DateTime received) {
    mReceived = received;
    mStart = Clock::Ticks();
}

DateTime ServerDate::Now() const {
    return DateTime(mReceived.Ticks() + Clock::Ticks() - mStart);
}

double ServerDate::SecondsSinceReceived() const {
    return Now().SecondsSince(mReceived);
}

// Compares days, not spans: received at 23:59, the date counts as another day two minutes later.
bool ServerDate::IsOtherDay() const {
    return !Now().IsSameDay(mReceived);
}
