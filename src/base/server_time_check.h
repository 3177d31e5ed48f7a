#pragma once

#include <string>

#include "base/server_date.h"

inline namespace G_UTIL {

// Keeps a date and time that the server sent and estimates the server's present one from it.
class CServerTimeCheck {
  public:
    // False when there is no such date; the one from before then stays.
    bool SetServerTime(int year, int month, int day, int hour, int min, int sec);

    DateTime GetCurrentServerDate() const { return mServerDate.Now(); }
    float GetServerPassedTime() const { return static_cast<float>(mServerDate.SecondsSinceReceived()); }
    std::string GetServerTimeString() const { return GetCurrentServerDate().Text(); }
    bool IsDiffrentDay() const { return mServerDate.IsOtherDay(); }

  private:
    ServerDate mServerDate;
};

}  // namespace G_UTIL
