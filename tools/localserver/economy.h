#pragma once

#include <cstdint>

// How rich a player gets. Change these figures together, and look at what becomes of four kinds of player
// with `bench/economy.cpp`. Tables of the same kind stand at the top of their own files in `operations/`:
// what money buys (shop.txt, wheels.cpp, small_games.cpp), the hot times that come with it (hot_times.cpp),
// the pots of the tournaments (tournament.cpp), and the goals with their rewards (progress.cpp).

// A machine keeps 3 to 6 % of what is bet. All that it is worth to play on must stay below that in the long
// run: the coins for levels are two fifths of it.
inline constexpr int64_t kStartCoins = 1'000'000, kWelcomeCoins = 100'000;

// Presents, as a new player gets them. Each grows with the level as `Grown` says.
inline constexpr int64_t kTimeBonusCoins = 25'000;  // an hour
inline constexpr int64_t kCheckInCoins = 10'000;    // more by as much on each of the four weeks' days
inline constexpr int64_t kMascotCoins = 20'000;     // a day, more for VIPs
inline constexpr int64_t kGiftCoins = 10'000;       // from a friend
inline constexpr int64_t kFloorCoins = 100;         // the smallest of those that lie about

// What a present is worth at this level: twice as much at level 9, five times at level 33, nine times at
// level 65. It is rounded down to two digits, and to what the game's short form ("35K", "2M") can say.
int64_t Grown(int64_t coins, int level);
