#pragma once

#include <cstdint>

#include "player.h"

class ServerWorld;

inline constexpr int kCoinMail = 1, kRubyMail = 3, kHelpMail = 50, kGiftMail = 51, kLotteryMail = 52,
                     kMascotMail = 200;
inline constexpr int64_t kGiftCoins = 10'000;  // what a friend's gift holds

// Puts a mail into somebody's box. `from`: none for the house.
void SendMail(ServerWorld& world, const Player& to, int type, int64_t count, const Player* from = nullptr);

// For scripts: one mail of each common kind; a lottery prize and a mail of the house that soon run out.
void FillMailbox(ServerWorld& world, const Player& player);
void SendEventMails(ServerWorld& world, const Player& player);
