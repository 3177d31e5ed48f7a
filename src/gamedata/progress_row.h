#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "gamedata/achievement_codes.h"
#include "gamedata/achievement_info.h"

// How far the player is with an achievement or a daily mission. Only what the server has confirmed counts.
struct ProgressRow {
    int idx = -1;  // the server's row; -1: it has none yet
    int code = 0;
    int64_t count = 0;     // confirmed; in minutes where time is counted
    int64_t addCount = 0;  // counted here since the last report
    int64_t sent = 0;      // in the report that is on its way
    bool isDone = false;   // the last level is passed, or the mission's reward taken
    std::optional<CAchievementReward> rewardInfo;

    float GetPercent() const;  // above 1 beyond the goal
    float GetPercent2() const;
    bool CanClaim() const;
    int64_t GetCurrentCount() const { return count / Unit(); }
    int64_t GetGoalCount() const { return rewardInfo ? rewardInfo->targetCount : 0; }
    int GetRewardCode() const { return rewardInfo ? rewardInfo->code : 0; }
    int GetRewardCount() const { return rewardInfo ? rewardInfo->count : 0; }

    // The VIP level and the medals are reported as they stand; everything else adds up.
    bool IsAbsolute() const { return code == AchievementCodes::AC_VIP || code == AchievementCodes::AC_MEDAL; }
    void Confirm(int64_t amount) { count = IsAbsolute() ? amount : count + amount; }
    void PutBack();  // the report hasn't reached the server

  private:
    int64_t Unit() const;
};

struct CUserAchievement : ProgressRow {
    int alevel = 1;  // the one being worked on

    static const RecordType kRecord;

    static std::string GetVIPGoal(int vipLevel);  // Gives the tier's name.

    // The display order: the furthest first, finished ones last.
    static bool ComesFirst(const CUserAchievement& a, const CUserAchievement& b);
};

struct CUserDailyMission : ProgressRow {
    int mserial = 0;  // the day's set that it belongs to

    static const RecordType kRecord;

    void Restart();  // in a new set
    // The display order: those with a reward to take first, finished ones last.
    static bool ComesFirst(const CUserDailyMission& a, const CUserDailyMission& b);
};
