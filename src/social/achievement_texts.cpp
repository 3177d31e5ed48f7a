/*
 * Writes an achievement's goal, progress and reward as text. Describe and Progress share Write,
 * which picks the notation of a count by the achievement's code, while Reward goes by the kind of
 * reward.
 */
#include "social/achievement_texts.h"

#include "base/format.h"
#include "base/number_util.h"
#include "base/text.h"

namespace {

std::string Write(const CUserAchievement& info, int64_t count, bool isShort) {
    // VIP counts go through GetVIPGoal whether a short text is wanted or not. Of the rest only the
    // collector's heed isShort.
    if (info.code == AchievementCodes::AC_VIP) return CUserAchievement::GetVIPGoal(int(count));
    if (info.code == AchievementCodes::AC_COLLECTOR && isShort)
        return CNumberUtil::GetFormattedCreditShort(count);
    return std::to_string(count);
}

}  // namespace

std::string AchievementTexts::Describe(const CUserAchievement& info, const std::string& description) {
    return ReplaceAll(description, "{0}", Write(info, info.GetGoalCount(), true));
}

std::string AchievementTexts::Progress(const CUserAchievement& info, bool isShort) {
    // Tested first, so that no count follows the last level. Before it, 3 of 10 reads "3/10".
    if (info.isDone) return "Completed.";
    return Format("{0}/{1}", Write(info, info.GetCurrentCount(), isShort),
                  Write(info, info.GetGoalCount(), isShort));
}

std::string AchievementTexts::Reward(const CUserAchievement& info) {
    if (info.isDone) return {};
    if (info.GetRewardCode() != AchievementCodes::REWARD_COIN) return std::to_string(info.GetRewardCount());
    return "$" + CNumberUtil::GetFormattedCreditShort(info.GetRewardCount());
}
