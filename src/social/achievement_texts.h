#pragma once

#include <string>

#include "gamedata/progress_row.h"

// How achievements are written, in the popup as in the short list.
namespace AchievementTexts {

// What the next level asks for, put into the description's mark.
std::string Describe(const CUserAchievement& info, const std::string& description);

// How far the player is; big sums of coins in short, if wanted.
std::string Progress(const CUserAchievement& info, bool isShort);

std::string Reward(const CUserAchievement& info);  // empty after the last level

}  // namespace AchievementTexts
