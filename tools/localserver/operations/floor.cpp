/*
 * Answers what the lobby's floor asks for: two rankings, the day's jackpot, the hourly bonus and
 * the coins to pick up. The rankings mix a fixed table of regulars with the player who asks,
 * through one common row type. Bonus and floor coins keep their state per player in the world's
 * players and add to the credit of the call's player. FindRegular hands the same regulars to other
 * operations as full players.
 */
#include <algorithm>
#include <array>

#include "base/byte_util.h"
#include "daily.h"
#include "economy.h"
#include "operations/spins.h"
#include "regulars.h"
#include "server_world.h"

// What stands on the lobby's floor: the leader board, the time bonus, the coins that lie about.

namespace {

// The house's regulars, so that nobody is alone here. Ids with a "g" are guests.
struct Regular {
    const char *id, *name;
    int64_t coins;
    int avatar;
    int64_t jackpot;
    int gameCode;
};
// The low bits tell man or woman, the bits from 16 on are flags added to them: kWoman | kTop is 2
// + 65536 = 65538.
constexpr int kMan = 1, kWoman = 2, kTop = 1 << 16, kBottom = 1 << 17;
// Sorted from the richest down, and the order counts: a regular's index plus kFirstRegular is his
// game key, and his level and tier fall with it. The news takes index 0 for the leader of the
// boards.
constexpr std::array kRegulars = {
    Regular{"100200301", "Clara___Winter", 9'870'000'000, kWoman | kTop, 412'000'000, 8},
    Regular{"100200302", "Oscar___Lind", 7'420'000'000, kMan | kTop | kBottom, 268'500'000, 24},
    Regular{"g5003", "guest5003", 5'115'000'000, kWoman, 180'200'000, 33},
    Regular{"100200304", "Mira___Sol", 3'904'000'000, kWoman, 96'000'000, 14},
    Regular{"g5005", "guest5005", 2'660'000'000, kMan | kTop, 74'800'000, 8},
    Regular{"100200306", "Henry___Cole", 1'985'000'000, kMan, 51'000'000, 4},
    Regular{"g5007", "guest5007", 1'240'000'000, kMan | kBottom, 33'300'000, 40},
    Regular{"100200308", "Ida___Berg", 880'000'000, kWoman | kTop, 27'000'000, 32},
    Regular{"100200309", "Leo___Marsh", 512'000'000, kMan | kTop, 19'400'000, 10},
    Regular{"g5010", "guest5010", 300'000'000, kWoman, 12'750'000, 30},
};
// Others draw a regular by a random number below kRegularCount, so the table must have just as
// many.
static_assert(kRegulars.size() == kRegularCount);

// Player and regulars are brought into this form so that they can be sorted and written alike.
struct Row {
    std::string id, name;
    int64_t gameKey, coins;
    int avatar, gameCode;
};

bool IsGuest(std::string_view id) {
    return id.find('g') != id.npos;
}

Json Write(const Row& row, int place) {
    return Json::Object()
        .Set("guest", IsGuest(row.id))
        .Set("userId", row.id)
        .Set("gameKey", row.gameKey)
        .Set("coin", row.coins)
        .Set("avatar", row.avatar)
        .Set("name", row.name)
        .Set("ranking", place)
        .Set("gamecode", row.gameCode);
}

// The richest first. The player who asks has a place too.
Json GetRichest(Call& call) {
    const Player& player = *call.player;
    // The game code stays 0 in this ranking, for the player as for the regulars.
    std::vector<Row> rows = {{player.id, player.name, player.gameKey, player.credit, player.avatar, 0}};
    for (size_t i = 0; i < kRegulars.size(); i++) {
        const Regular& regular = kRegulars[i];
        rows.push_back(
            {regular.id, regular.name, kFirstRegular + int64_t(i), regular.coins, regular.avatar, 0});
    }
    std::ranges::sort(rows, std::greater(), &Row::coins);
    Json ranking = Json::Array(), own;
    for (size_t i = 0; i < rows.size(); i++) {
        Json row = Write(rows[i], int(i) + 1);
        // Found by game key, as the sort may have put the player anywhere. The copy must be taken
        // before the row is moved into the ranking.
        if (rows[i].gameKey == player.gameKey) own = row;
        ranking.Push(std::move(row));
    }
    return Success().Set("result", ranking).Set("myRanking", own);
}

Row ShowWin(const Player& player, const BestWin& win) {
    return {player.id, player.name, player.gameKey, win.coins, player.avatar, win.gameCode};
}

// Each day another of the regulars has won a small jackpot, until the player wins more. Its field is a JSON
// object in URL-safe Base64.
std::string DailyWinner(const Call& call) {
    constexpr int64_t kPartOfBest = 50;
    const int64_t place = DayNumber(call) % kRegularCount;
    // The day number picks the regular: with ten of them, day 20003 gives place 3, whose jackpot
    // of 96,000,000 makes a daily win of 1,920,000.
    const Regular& regular = kRegulars[size_t(place)];
    Row winner = {regular.id,     regular.name,    kFirstRegular + place, regular.jackpot / kPartOfBest,
                  regular.avatar, regular.gameCode};
    const BestWin own = FindBestWin(call, DayNumber(call));
    // With equal coins the regular stays the winner.
    if (own.coins > winner.coins) winner = ShowWin(*call.player, own);
    return CByteUtil::ToUrlSafe(CByteUtil::ToBase64(Json::Object()
                                                        .Set("uid", winner.id)
                                                        .Set("gk", winner.gameKey)
                                                        .Set("cn", winner.coins)
                                                        .Set("av", winner.avatar)
                                                        .Set("nm", winner.name)
                                                        .Set("gc", winner.gameCode)
                                                        .Set("bi", 0)
                                                        .Dump()));
}

// The player stands among the regulars with the best win that he has reported.
Json GetJackpots(Call& call) {
    std::vector<Row> rows;
    for (size_t i = 0; i < kRegulars.size(); i++) {
        const Regular& regular = kRegulars[i];
        rows.push_back({regular.id, regular.name, kFirstRegular + int64_t(i), regular.jackpot, regular.avatar,
                        regular.gameCode});
    }
    const BestWin own = FindBestWin(call);
    // Without a reported win the player has no row. His row is added last and the sort is stable,
    // so at equal coins he stands below the regular.
    if (own.coins > 0) rows.push_back(ShowWin(*call.player, own));
    std::ranges::stable_sort(rows, std::greater(), &Row::coins);
    Json ranking = Json::Array();
    for (const Row& row : rows)
        ranking.Push(Write(row, int(ranking.Size()) + 1));
    return Success().Set("result", ranking).Set("dailyJackpot", DailyWinner(call));
}

Json GetDailyJackpot(Call& call) {
    return Success().Set("jp", DailyWinner(call));
}

// The time bonus comes every hour; the first is there at once for who gets presents.
constexpr int kBonusPeriod = 3'600;
// This state holds "at", the ticks when the period began, and "told", the amount last shown to the
// player.
constexpr const char* kTimeBonus = "timebonus";

int64_t SecondsSinceBonus(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kTimeBonus);
    // Without a state a whole period counts as passed, so the bonus can be collected at once.
    return kept.IsNull() ? kBonusPeriod : int64_t(call.now.SecondsSince(DateTime(kept["at"].AsInt())));
}

void StartBonusPeriod(Call& call) {
    // This replaces the whole state, "told" included, so a promised amount must be read before and
    // the next one told after.
    call.world.players.SaveState(*call.player, kTimeBonus, Json::Object().Set("at", call.now.Ticks()));
}

// The shop shows the amount as it was told, so that comes, even to who has risen since.
int64_t TellTimeBonus(Call& call) {
    const int64_t coins = Grown(kTimeBonusCoins, call.player->level);
    Json kept = call.world.players.LoadState(*call.player, kTimeBonus);
    call.world.players.SaveState(*call.player, kTimeBonus, kept.Set("told", coins));
    return coins;
}

Json GetTimeBonus(Call& call) {
    // A new player without presents starts his hour now and is told 0 seconds passed; one with
    // presents gets the full 3600.
    bool isNew = call.world.players.LoadState(*call.player, kTimeBonus).IsNull();
    if (isNew && !HasPresents(call)) StartBonusPeriod(call);
    // Must be read before TellTimeBonus, which creates the state that a new player lacks. The
    // clamp keeps a bonus left lying for days at 3600.
    int64_t passed = std::clamp<int64_t>(SecondsSinceBonus(call), 0, kBonusPeriod);
    return Success().Set("bs", TellTimeBonus(call)).Set("bt", kBonusPeriod).Set("tm", passed);
}

Json CollectTimeBonus(Call& call) {
    if (SecondsSinceBonus(call) < kBonusPeriod) return Refusal();
    // Pays what was last told, and the amount for the present level if nothing was. It has to be
    // read before the new period wipes it.
    const int64_t coins = call.world.players.LoadState(*call.player, kTimeBonus)["told"].AsInt(
        Grown(kTimeBonusCoins, call.player->level));
    call.player->credit += coins;
    StartBonusPeriod(call);
    // "bc" is what was paid now, "bs" what the next bonus will bring at the present level.
    return Success().Set("bc", coins).Set("bs", TellTimeBonus(call)).Set("bt", kBonusPeriod);
}

// The floor's coins: 0 asks for the day's total, 1 picks one up.
Json HandleFloorCoin(Call& call) {
    constexpr const char* kPickedUp = "floorcoins";
    constexpr int64_t kMostADay = 1'000'000;  // the game hides them then
    const int64_t day = DayNumber(call);
    Json kept = call.world.players.LoadState(*call.player, kPickedUp);
    // A total kept from another day counts as zero, so no reset at midnight is needed.
    int64_t total = kept["day"].AsInt() == day ? kept["total"].AsInt() : 0;
    int64_t coins = 0;
    // The limit is checked before the coin is added, so the last one may carry the total past it.
    // With "off" set in the state nothing is picked up, and the answer still succeeds with 0
    // coins.
    if (call.Int("rt") == 1 && total < kMostADay && !kept["off"].AsBool()) {
        // One to twenty times the base amount, then raised for the player's level.
        coins = Grown(kFloorCoins * int64_t(1 + call.world.random() % 20), call.player->level);
        total += coins;
        call.player->credit += coins;
        call.world.players.SaveState(*call.player, kPickedUp,
                                     Json::Object().Set("day", day).Set("total", total));
    }
    return Success().Set("rt", call.Int("rt")).Set("tc", total).Set("cn", coins);
}

constexpr std::array kFloorOperations = {
    Operation{"sl/cr.do", Caller::Player, GetRichest},
    Operation{"sl/jul.do", Caller::Player, GetJackpots},
    Operation{"sl/djp.do", Caller::Player, GetDailyJackpot},
    Operation{"prom/tpt.do", Caller::Player, GetTimeBonus},
    Operation{"prom/tp.do", Caller::Player, CollectTimeBonus},
    Operation{"prom/lmc.do", Caller::Player, HandleFloorCoin},
};

}  // namespace

// Tier and level follow from how long it takes to get so rich.
std::optional<Player> FindRegular(int64_t gameKey) {
    const int64_t count = std::ssize(kRegulars);
    // Keys outside the regulars' range, such as those of real players, give nothing.
    if (gameKey < kFirstRegular || gameKey >= kFirstRegular + count) return std::nullopt;
    const int64_t place = gameKey - kFirstRegular;
    const Regular& regular = kRegulars[size_t(place)];
    Player player;
    player.gameKey = gameKey;
    player.id = regular.id;
    player.name = regular.name;
    player.credit = regular.coins;
    player.avatar = regular.avatar;
    // Of ten regulars the richest gets level 20 + 8 * 10 = 100 and the last one 28. The tier would
    // run from 9 down to 0 and is held between 1 and 8.
    player.level = int(20 + 8 * (count - place));
    player.vipLevel = int(std::clamp<int64_t>(count - place - 1, 1, 8));
    return player;
}

std::optional<Player> FindRegular(std::string_view id) {
    // As `id` is a string view, the texts are compared, not the pointers in the table.
    auto regular = std::ranges::find(kRegulars, id, &Regular::id);
    return regular == kRegulars.end() ? std::nullopt
                                      : FindRegular(kFirstRegular + (regular - kRegulars.begin()));
}

std::span<const Operation> FloorOperations() {
    return kFloorOperations;
}
