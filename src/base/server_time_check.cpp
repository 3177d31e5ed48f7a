/*
 * Turns six separate date fields into a `DateTime` and restarts the count only when they form a
 * real date.
 */
#include "base/server_time_check.h"

bool CServerTimeCheck::SetServerTime(int year, int month, int day, int hour, int min, int sec) {
    const auto date = DateTime::From(year, month, day, hour, min, sec);
    if (date) mServerDate.Set(*date);
    return date.has_value();
}
