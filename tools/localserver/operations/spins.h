#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/json.h"

class Database;
class ServerWorld;
struct Call;
struct Player;

// What the games that the server deals have in common: their serials, answers that are given again when they
// were lost, and jackpots.

// A new game; the answers of the player's earlier ones can't be asked for again.
int64_t StartGame(Database& database, const Player& player, int gameCode);
bool IsRunning(Database& database, int64_t game, const Player& player, int gameCode);
int64_t FindGame(Database& database, const Player& player);  // the code of the one begun last; 0 for none
std::optional<Json> FindAnswer(Database& database, int64_t game, int64_t serial);
void KeepAnswer(Database& database, int64_t game, int64_t serial, const Json& answer);

// The jackpots of a bet, shared by all players. One that nobody has played for is full.
std::vector<int64_t> LoadPools(Database& database, int gameCode, int betIndex, std::vector<int64_t> full);
void SavePools(Database& database, int gameCode, int betIndex, const std::vector<int64_t>& pools);
// Every bet raises every pool. They are told in steps of a hundredth, so that the meters, which roll to each
// new amount, stand still most of the time.
int64_t ToldPool(int64_t pool, int64_t full);

inline constexpr std::string_view kSpinTickets = "spintickets";  // the state that counts them, as "left"

void CreateSpinTables(Database& database);
void ClearSpins(Database& database);

// Free spins that the player has walked away from are played without him. What they win comes by mail.
void PlayLeftSeries(Call& call);

// The newest spin of the player's present game, and all that it won.
struct LastSpin {
    std::string name;  // empty when there is none
    int64_t won = 0;
};
LastSpin FindLastSpin(const Call& call, int64_t gameCode);

// The next spin of somebody who has no client, for others to watch. His account stays as it is. False when it
// is refused.
bool SpinFor(ServerWorld& world, Player player, int gameCode, int betIndex);

// The best win that the player has reported, ever or on that day; 0 coins for none.
struct BestWin {
    int64_t coins = 0;
    int gameCode = 0;
};
BestWin FindBestWin(const Call& call, int64_t day = 0);

// The same in an answer: "bwidx" (-1 for none), "bwgc", "bwtb" and "bwtw", behind the
// prefix.
void DescribeBestWin(const Call& call, const std::string& prefix, Json& answer);
