#pragma once

#include <string>

#include "base/format.h"

// What is left of a time, as the countdowns show it: 01:02:05. Hours don't end at a day.
inline std::string CountdownText(int seconds) {
    return Format("{0:00}:{1:00}:{2:00}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// Minutes and seconds, however many the minutes are: 90:00.
inline std::string MinutesText(int seconds) {
    return Format("{0:00}:{1:00}", seconds / 60, seconds % 60);
}

// Without the hours once less than one is left: 59:59.
inline std::string ShortCountdownText(int seconds) {
    return seconds >= 3600 ? CountdownText(seconds) : MinutesText(seconds);
}
