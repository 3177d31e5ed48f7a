#pragma once

#include <cstdint>

#include "base/json.h"

class ServerWorld;
struct Call;
struct Player;

// These give the right to a hot time, which begins when the game asks for it: to the one that came with an
// item, as the offer was when it was ordered (null for none), and to the win bonus of a cell of the dice
// board.
Json FindHotTimeOffer(int itemCode);
void GrantHotTime(const Call& call, int itemCode, const Json& offer);
void GrantBoardHotTime(const Call& call, int cell);

// For scripts: one of this kind (3 the win bonus, 5 for big wins) begins when the game next asks what runs.
void WishHotTime(ServerWorld& world, const Player& player, int64_t kind);

// For each new spin or draw: what its wins are raised by. 0 unless the win bonus runs and the request names
// it.
int ApplyHotTime(const Call& call);
