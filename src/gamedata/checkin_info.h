#pragma once

#include <cstdint>

#include "base/record.h"

// One day of the check-in calendar and its reward.
struct CUserDailyBonus {
    static constexpr int TYPE_COIN = 1, TYPE_RUBY = 3, TYPE_WHEEL = 50;

    int fb_idx = 52;  // 53 is the first day, 52 none
    int fb_type = TYPE_COIN;
    int64_t fb_count = 0;  // read with GetAmount

    static const RecordType kRecord;
};

// What claiming the day's check-in brought.
struct CCheckinInfo {
    CUserDailyBonus userDailyinfo;

    static const RecordType kRecord;

    int GetRewardCode() const { return HasEntry() ? userDailyinfo.fb_type : 0; }
    int64_t GetRewardValue() const { return userDailyinfo.fb_count; }
    int GetDayInfo() const { return userDailyinfo.fb_idx - kFirstDay + 1; }  // 1 to 28
    int GetWeek() const { return (userDailyinfo.fb_idx - kFirstDay) / 7; }
    int GetDayOfWeek() const { return (userDailyinfo.fb_idx - kFirstDay) % 7; }

  private:
    static constexpr int kFirstDay = 53;

    bool HasEntry() const { return GetDayInfo() != 0 || GetRewardValue() != 0; }
};
