#pragma once

#include <cstdint>

#include "player.h"

class ServerWorld;

inline constexpr int kCoinMail = 1, kRubyMail = 3, kHelpMail = 50, kGiftMail = 51, kMascotMail = 200;

// Puts a mail into somebody's box. `from`: none for the house.
void SendMail(ServerWorld& world, const Player& to, int type, int64_t count, const Player* from = nullptr);

// One mail of each kind, for scripts.
void FillMailbox(ServerWorld& world, const Player& player);
