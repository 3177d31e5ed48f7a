/*
 * Converts between calendar fields, text and one count of ticks, which is all a DateTime holds.
 * Parse goes through From, which checks the fields, and Text through Split, which takes the count
 * apart again. Day and time of day are the quotient and remainder of kTicksPerDay, so the count
 * must not be negative: both round toward zero.
 */
#include "base/date_time.h"

#include <chrono>
#include <cmath>

#include "base/format.h"
#include "base/number_text.h"
#include "base/text.h"

namespace {

constexpr int64_t kTicksPerDay = 86'400 * DateTime::kTicksPerSecond;
constexpr std::chrono::sys_days kYearOne{std::chrono::year(1) / 1 / 1};

}  // namespace

std::optional<DateTime> DateTime::From(int year, int month, int day, int hour, int minute, int second) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month),
                                           std::chrono::day(day)};
    const bool hasTime = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    // The fields are tested besides ok(), since chrono's month and day keep only a small number
    // and may turn 257 into a valid one. ok() rules out days such as 30 February.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31 || !date.ok() || !hasTime)
        return std::nullopt;
    const int64_t days = (std::chrono::sys_days(date) - kYearOne).count();
    return DateTime(days * kTicksPerDay + (hour * 3600 + minute * 60 + second) * kTicksPerSecond);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    // The `::` reaches the free Split, which the member of that name hides.
    const auto halves = ::Split(text, ' ');
    if (halves.size() < 2) return std::nullopt;
    const auto date = ::Split(halves[0], '-');
    const auto time = ::Split(halves[1], ':');
    if (date.size() < 3 || time.size() < 3) return std::nullopt;
    int numbers[6];
    for (int i = 0; i < 6; ++i) {
        const auto number = ReadInteger(i < 3 ? date[i] : time[i - 3], 0, 9999);
        if (!number) return std::nullopt;
        numbers[i] = static_cast<int>(*number);
    }
    return From(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
}

std::string DateTime::Text() const {
    const Parts parts = Split();
    return Format("{0:0000}-{1:00}-{2:00} {3:00}:{4:00}:{5:00}", parts.year, parts.month, parts.day,
                  parts.hour, parts.minute, parts.second);
}

DateTime::Parts DateTime::Split() const {
    const std::chrono::year_month_day date(kYearOne + std::chrono::days(mTicks / kTicksPerDay));
    const int64_t time = mTicks % kTicksPerDay;
    const auto seconds = static_cast<int>(time / kTicksPerSecond);
    Parts parts;
    parts.year = static_cast<int>(date.year());
    parts.month = static_cast<int>(static_cast<unsigned>(date.month()));
    parts.day = static_cast<int>(static_cast<unsigned>(date.day()));
    // 09:05:00 is 32,700 seconds: 32,700 / 3600 = 9, and 545 minutes % 60 = 5.
    parts.hour = seconds / 3600;
    parts.minute = seconds / 60 % 60;
    parts.second = seconds % 60;
    return parts;
}

// The first day of the year 1 was a Monday.
int DateTime::DayOfWeek() const {
    // Day 0 gives (0 + 1) % 7 = 1, Monday.
    return static_cast<int>((mTicks / kTicksPerDay + 1) % 7);
}

bool DateTime::IsSameDay(DateTime other) const {
    return mTicks / kTicksPerDay == other.mTicks / kTicksPerDay;
}

DateTime DateTime::PlusSeconds(double seconds) const {
    return DateTime(mTicks + std::llround(seconds * kTicksPerSecond));
}

double DateTime::SecondsSince(DateTime earlier) const {
    // Subtracts before it converts: ticks of present years are near 6.4e17, where a double no
    // longer holds each whole number.
    return static_cast<double>(mTicks - earlier.mTicks) / kTicksPerSecond;
}
