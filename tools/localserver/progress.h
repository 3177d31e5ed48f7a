#pragma once

#include <cstdint>

struct Call;
struct Player;

int64_t CountMedals(const Call& call, const Player& player);
