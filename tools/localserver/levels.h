#pragma once

#include <cstdint>

#include "base/json.h"
#include "player.h"

// Player levels: each coin that is bet counts as one of experience.
inline constexpr int kTopLevel = 300;

int64_t LevelStart(int level);   // experience at which the level begins
int64_t LevelReward(int level);  // coins for reaching it

// At least what the player's level takes: an older account has reached it with less.
int64_t ExperienceOf(const Player& player);

// Adds the experience and raises the level; true when it rose.
bool AddExperience(Player& player, int64_t exp);

void DescribeLevel(const Player& player, Json& answer);  // as every game's answer holds it
