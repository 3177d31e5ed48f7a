#pragma once

#include <cstdint>

#include "player.h"

class ServerWorld;
struct Call;

inline constexpr int kCoinMail = 1, kRubyMail = 3, kHelpMail = 50, kGiftMail = 51, kLotteryMail = 52,
                     kMascotMail = 200;

// Puts a mail into somebody's box. `from`: none for the house.
void SendMail(ServerWorld& world, const Player& to, int type, int64_t count, const Player* from = nullptr);

void SendGift(ServerWorld& world, const Player& to, const Player& from);  // a friend's
void PromiseGift(const Call& call, const Player& regular);  // to the player, who has called for help

// For scripts: one mail of each common kind; a lottery prize and a mail of the house that soon run out.
void FillMailbox(ServerWorld& world, const Player& player);
void SendEventMails(ServerWorld& world, const Player& player);
