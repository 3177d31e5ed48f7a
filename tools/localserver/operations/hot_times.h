#pragma once

#include <cstdint>

class ServerWorld;
struct Call;
struct Player;

// These give the right to a hot time, which begins when the game asks for it.
// The second is the win bonus, as the prize of a cell of the dice board.
void GrantHotTime(const Call& call, int itemCode);  // an item was bought, which may bring one
void GrantBoardHotTime(const Call& call, int cell);

// For scripts: one of this kind (3 the win bonus, 5 for big wins) begins when the game next asks what runs.
void WishHotTime(ServerWorld& world, const Player& player, int64_t kind);

// What the wins of this spin or draw are raised by: 0 unless the win bonus runs and the request names it.
int WinBonusPercent(const Call& call);
