#pragma once

#include <cstdint>

class ServerWorld;
struct Call;
struct Player;

int64_t CountMedals(const Call& call, const Player& player);

// Every achievement's first level and the day's missions, for scripts.
void ReachGoals(ServerWorld& world, const Player& player);
