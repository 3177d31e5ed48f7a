#pragma once

#include <cstdint>

class World;
struct Call;
struct Player;

int64_t CountMedals(const Call& call, const Player& player);

// Every achievement's first level and the day's missions, for scripts.
void ReachGoals(World& world, const Player& player);
