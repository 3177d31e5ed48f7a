#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A calendar date and time without a time zone, in ticks of 100 nanoseconds since the start of the year 1.
class DateTime {
  public:
    static constexpr int64_t kTicksPerSecond = 10'000'000;
    static constexpr int64_t kUnixEpoch = 62'135'596'800 * kTicksPerSecond;  // the start of 1970

    DateTime() = default;
    explicit DateTime(int64_t ticks) : mTicks(ticks) {}

    // None when there is no such date or time.
    static std::optional<DateTime> From(int year, int month, int day, int hour = 0, int minute = 0,
                                        int second = 0);
    // Reads "2024-03-01 09:05:00".
    static std::optional<DateTime> Parse(std::string_view text);
    std::string Text() const;  // "2024-03-01 09:05:00"

    struct Parts {
        int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    };
    Parts Split() const;
    int DayOfWeek() const;  // Sunday 0 to Saturday 6
    bool IsSameDay(DateTime other) const;

    int64_t Ticks() const { return mTicks; }
    DateTime PlusSeconds(double seconds) const;
    double SecondsSince(DateTime earlier) const;

    auto operator<=>(const DateTime&) const = default;

  private:
    int64_t mTicks = 0;
};
