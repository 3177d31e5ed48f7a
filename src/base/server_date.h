#pragma once

#include <cstdint>

#include "base/date_time.h"

// The server's date and time, counted on from the moment when it was received.
class ServerDate {
  public:
    void Set(DateTime received);

    DateTime Received() const { return mReceived; }
    DateTime Now() const;
    double SecondsSinceReceived() const;
    bool IsOtherDay() const;  // the server's day has changed since it was received

  private:
    DateTime mReceived;
    int64_t mStart = 0;
};
