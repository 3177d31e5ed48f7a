#pragma once

#include <cstdint>

// A span of time that the server announced and the client counts on: shop windows, deals, cooldowns, passes.
// The server gives its length, or how much of it has passed already.
class ServerTimer {
  public:
    ServerTimer() = default;  // a span of 0 seconds, over from the start
    explicit ServerTimer(double length, double passed = 0) { Start(length, passed); }

    void Start(double length, double passed = 0);
    void Stop() { *this = ServerTimer(); }

    double Passed() const;     // grows beyond the length
    double Remaining() const;  // never below 0
    bool IsOver() const { return Remaining() <= 0; }

  private:
    double mLength = 0;
    double mPassed = 0;  // at receipt
    int64_t mStart = 0;
};
