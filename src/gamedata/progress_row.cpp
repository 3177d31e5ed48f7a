/*
 * Turns the confirmed count of a ProgressRow into percentages, claims and a display order for
 * achievements and daily missions. Progress moves between addCount, sent and count, and the goal
 * comes from rewardInfo; without that a row shows no percent and can't be claimed.
 */
#include "gamedata/progress_row.h"

#include <algorithm>
#include <tuple>

const RecordType CUserAchievement::kRecord{"CUserAchievement",
                                           {{"idx", &CUserAchievement::idx},
                                            {"acode", &CUserAchievement::code},
                                            {"alevel", &CUserAchievement::alevel},
                                            {"acount", &CUserAchievement::count},
                                            {"isMaxLevel", &CUserAchievement::isDone}}};

const RecordType CUserDailyMission::kRecord{"CUserDailyMission",
                                            {{"idx", &CUserDailyMission::idx},
                                             {"mcode", &CUserDailyMission::code},
                                             {"mcnt", &CUserDailyMission::count},
                                             {"mserial", &CUserDailyMission::mserial},
                                             {"rw", &CUserDailyMission::isDone}}};

// Playtime is counted in minutes but its goal is in units of 60, so 90 minutes against a goal of 2
// is 90 / 120, or 0.75.
int64_t ProgressRow::Unit() const {
    return code == AchievementCodes::AC_PLAYTIME || code == AchievementCodes::MS_PLAYTIME ? 60 : 1;
}

float ProgressRow::GetPercent() const {
    if (isDone || !rewardInfo || count == 0) return 0;
    double goal = double(rewardInfo->targetCount) * double(Unit());
    // A goal of zero or less counts as reached, which also avoids a division by zero.
    return goal <= 0 ? 1 : float(double(count) / goal);
}

float ProgressRow::GetPercent2() const {
    return std::min(GetPercent(), 1.0f);
}

bool ProgressRow::CanClaim() const {
    // Only whole units count: 119 minutes give 1, which doesn't reach a goal of 2.
    return !isDone && rewardInfo && count != 0 && count / Unit() >= rewardInfo->targetCount;
}

void ProgressRow::PutBack() {
    // Amounts that add up are joined, 3 new and 5 sent making 8. An absolute value is a standing,
    // so the larger one is kept instead of a sum.
    addCount = IsAbsolute() ? std::max(addCount, sent) : addCount + sent;
    sent = 0;
}

std::string CUserAchievement::GetVIPGoal(int vipLevel) {
    static constexpr const char* kNames[] = {"BRONZE",   "BRONZE", "SILVER",  "GOLD", "EMERALD",
                                             "SAPPHIRE", "RUBY",   "DIAMOND", "ROYAL"};
    // Levels 0 and 1 share a name; a level outside 0 to 8 gives an empty string.
    return vipLevel >= 0 && vipLevel < int(std::size(kNames)) ? kNames[vipLevel] : "";
}

bool CUserAchievement::ComesFirst(const CUserAchievement& a, const CUserAchievement& b) {
    if (a.isDone != b.isDone) return b.isDone;
    // Finished rows all have a percent of 0, so their code orders them instead.
    return a.isDone ? a.code < b.code : a.GetPercent() > b.GetPercent();
}

void CUserDailyMission::Restart() {
    count = 0;
    isDone = false;
}

bool CUserDailyMission::ComesFirst(const CUserDailyMission& a, const CUserDailyMission& b) {
    // False sorts before true, hence the negated CanClaim to bring claimable missions forward.
    return std::tuple(a.isDone, !a.CanClaim(), a.code) < std::tuple(b.isDone, !b.CanClaim(), b.code);
}
