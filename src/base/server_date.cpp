#include "base/server_date.h"

#include "base/clock.h"

void ServerDate::Set(DateTime received) {
    received_ = received;
    start_ = Clock::Ticks();
}

DateTime ServerDate::Now() const {
    return DateTime(received_.Ticks() + Clock::Ticks() - start_);
}

double ServerDate::SecondsSinceReceived() const {
    return Now().SecondsSince(received_);
}

bool ServerDate::IsOtherDay() const {
    return !Now().IsSameDay(received_);
}
