/*
 * Numbers the events that can be counted and the kinds of reward. Achievements use 1 to 10 and
 * missions 100 and up, so a code belongs to one group only.
 */
#pragma once

// What achievements (AC) and daily missions (MS) count.
struct AchievementCodes {
    static constexpr int AC_SPIN = 1, AC_PLAYTIME = 2, AC_TOURNAMENT = 3, AC_FREESPIN = 4, AC_BIGWIN = 5,
                         AC_PURCHASE = 6, AC_VIP = 7, AC_ALLIN = 8, AC_COLLECTOR = 9, AC_MEDAL = 10;

    static constexpr int MS_SPIN = 100, MS_FREESPIN = 101, MS_TOURNAMENT = 102, MS_PLAYTIME = 103,
                         MS_KABRINO = 104, MS_ZINTARO = 105, MS_LOTTERY = 106, MS_TIMEBONUS = 107,
                         MS_EVENT_WHEEL = 1000;

    static constexpr int REWARD_COIN = 1, REWARD_MEDAL = 2;
};
