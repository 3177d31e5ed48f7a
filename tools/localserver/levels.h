#pragma once

#include <cstdint>

#include "player.h"

// Player levels: each coin that is bet counts as one of experience.
inline constexpr int kTopLevel = 300;

int64_t LevelStart(int level);   // experience at which the level begins
int64_t LevelReward(int level);  // coins for reaching it

// Adds the experience and raises the level; true when it rose.
bool AddExperience(Player& player, int64_t exp);
