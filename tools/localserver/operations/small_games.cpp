#include <algorithm>
#include <array>
#include <map>

#include "base/byte_util.h"
#include "daily.h"
#include "economy.h"
#include "operations/hot_times.h"
#include "operations/shop.h"
#include "operations/vip.h"
#include "operations/wheels.h"
#include "server_world.h"

// Drinks in the lounge, the dice board, the claw game and the bonus slot.

namespace {

// A drink lasts an hour. Those for coins cost a thousand more each; whoever is in the VIP lobby gets two of
// them for nothing.
constexpr std::string_view kCocktail = "cocktail";
constexpr int kCoinDrinks = 5, kVipDrinks = 2;
constexpr int64_t kDrinkPrice = 1'000;
constexpr double kDrinkTime = 3600;

constexpr const char* kWishes[] = {
    "To good company{0}and better luck!", "May your glass be full{0}and your reels be kind.",
    "The night is young,{0}and so are we.", "Here is to the seven{0}that comes thrice!"};

Json GetCocktail(Call& call) {
    Json drink = call.world.players.LoadState(*call.player, kCocktail);
    double passed = SecondsSince(call, drink["since"]);
    if (drink.IsNull() || passed >= kDrinkTime) return Refusal(-1);
    return Success().Set("ct", drink["type"]).Set("tm", int64_t(passed));
}

Json OrderCocktail(Call& call) {
    bool isVip = call.Int("bt") == 1;
    int64_t type = call.Int("ct", -1);
    if (type < 0 || type >= (isVip ? kVipDrinks : kCoinDrinks)) return Refusal();
    int64_t price = isVip ? 0 : kDrinkPrice * (type + 1);
    if (call.player->credit < price || (isVip && !MayBeInVipLobby(call))) return Refusal();
    call.player->credit -= price;
    call.world.players.SaveState(*call.player, kCocktail,
                                 Json::Object().Set("type", type).Set("since", call.now.Ticks()));
    return Success()
        .Set("ct", type)
        .Set("bt", isVip ? 1 : 0)
        .Set("cs", -price)
        .Set("ms", CByteUtil::ToBase64UTF8(kWishes[call.world.random() % std::size(kWishes)]));
}

// The dice board has 32 cells. Some send the player on; four give a play elsewhere or a hot time; the others
// pay rubies or coins, more for a roll that was bought. A free roll comes with each day.
constexpr std::string_view kBoard = "board", kWishedDice = "dice", kWonClawPlay = "wonclaw";
constexpr int kCells = 32;
constexpr double kFreeRollTime = 600;  // as the game counts it
constexpr int64_t kLapCoins = 100'000, kStepCoins = 20'000;
constexpr int64_t kBoughtCoins = 25, kBoughtRubies = 5;  // so many times as much
enum Prize { COINS = 1, RUBIES = 2, GOLDEN_WHEEL = 5, VIP_WHEEL = 6, HOT_TIME = 7, CLAW_PLAY = 8 };
constexpr int kRollItem = 9071;
constexpr int64_t kLapsToClaim = 10, kCompletionCoins = 1'000'000;

int SkipCells(int cell) {
    static const std::map<int, int> kSkips = {{2, 2}, {6, 3}, {10, 2}, {14, 3}, {21, 4}, {29, 3}};
    auto skip = kSkips.find(cell);
    return skip == kSkips.end() ? 0 : skip->second;
}

Prize FindPrize(int cell) {
    static const std::map<int, Prize> kPlays = {
        {8, GOLDEN_WHEEL}, {12, HOT_TIME}, {16, VIP_WHEEL}, {24, CLAW_PLAY}};
    if (auto play = kPlays.find(cell); play != kPlays.end()) return play->second;
    return cell % 4 == 3 ? RUBIES : COINS;
}

// Returns the coins or rubies, which grow with each side of the board.
int64_t GivePrize(Call& call, int cell, bool isBought) {
    if (cell == 0) return 0;
    const int64_t side = 1 + cell / 8;
    const int64_t rubies = side * (isBought ? kBoughtRubies : 1);
    const int64_t coins =
        isBought ? kStepCoins * side * kBoughtCoins : Grown(kStepCoins * side, call.player->level);
    switch (FindPrize(cell)) {
        case COINS:
            call.player->credit += coins;
            return coins;
        case RUBIES:
            call.player->rubies += rubies;
            return rubies;
        case GOLDEN_WHEEL:
        case VIP_WHEEL:
            GiveWheelSpin(call);
            break;
        case HOT_TIME:
            GrantBoardHotTime(call, cell);
            break;
        case CLAW_PLAY:
            GiveWonPlay(call, kWonClawPlay);
            break;
    }
    return 0;
}

std::array<int, 2> ThrowDice(Call& call) {
    const Json wish = call.world.players.LoadState(*call.player, kWishedDice);
    if (wish.Find("left")) call.world.players.SaveState(*call.player, kWishedDice, Json::Object());
    auto pips = [&](const char* die) { return int(wish[die].AsInt(int64_t(1 + call.world.random() % 6))); };
    return {pips("left"), pips("right")};
}

// "day" is that of the last free roll, "told" that of the last one which the game was told of.
bool IsFreeRollDue(const Call& call, const Json& board) {
    return board.IsNull() ? HasPresents(call) : board["day"].AsInt() != DayNumber(call);
}

Json GetBoard(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kBoard);
    const bool isDue = IsFreeRollDue(call, kept);
    if (isDue) call.world.players.SaveState(*call.player, kBoard, kept.Set("told", DayNumber(call)));
    const bool isPaid = kept["claimed"].AsBool() && kept["laps"].AsInt() >= kLapsToClaim;  // for this time
    return Refusal(isDue ? 0 : 5)
        .Set("pos", kept["pos"].AsInt())
        .Set("cd", int64_t(std::min(SecondsSince(call, kept["since"]), kFreeRollTime)))
        .Set("bdcome", 1)
        .Set("bdcomr", isPaid ? 0 : 1)
        .Set("bdcomcnt", kept["laps"].AsInt())
        .Set("bdcomrw", kCompletionCoins);
}

// What the game was told holds: in the first seconds of a day it plays a bought roll, or yesterday's free
// one, and the new day's is still there afterwards.
Json RollDice(Call& call) {
    const Json board = call.world.players.LoadState(*call.player, kBoard);
    const int64_t told = board["told"].AsInt(), lastFree = board["day"].AsInt();
    const bool isBought = told <= lastFree;
    if (isBought) {
        if (!HasBoughtPlay(call, kRollItem)) return Refusal();
        UseBoughtPlay(call, kRollItem);
    }
    const std::array dice = ThrowDice(call);
    int position = int(board["pos"].AsInt()), laps = 0;
    for (int steps = dice[0] + dice[1]; steps > 0; steps = SkipCells(position)) {
        laps += (position + steps) / kCells;
        position = (position + steps) % kCells;
    }
    const int64_t prize = GivePrize(call, position, isBought);
    const int64_t freeDay = !isBought ? told : IsFreeRollDue(call, board) ? lastFree : DayNumber(call);
    call.player->credit += laps * kLapCoins;
    call.world.players.SaveState(*call.player, kBoard,
                                 Json::Object()
                                     .Set("pos", position)
                                     .Set("laps", board["laps"].AsInt() + laps)
                                     .Set("day", freeDay)
                                     .Set("since", call.now.Ticks()));
    return Success()
        .Set("bdcome", 1)
        .Set("bdcomr", 1)
        .Set("bdcomcnt", board["laps"].AsInt() + laps)
        .Set("np", position)
        .Set("dc1", dice[0])
        .Set("dc2", dice[1])
        .Set("rc", int(FindPrize(position)))
        .Set("rv1", prize)
        .Set("rv3", laps > 0 ? kLapCoins : 0);
}

// Until the next roll, a repeated claim gets the same answer and pays nothing.
Json ClaimLaps(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kBoard);
    if (kept["laps"].AsInt() >= kLapsToClaim && !kept["claimed"].AsBool()) {
        const int64_t left = kept["laps"].AsInt() - kLapsToClaim;
        call.world.players.SaveState(*call.player, kBoard, kept.Set("laps", left).Set("claimed", true));
        call.player->credit += kCompletionCoins;
    }
    return kept["claimed"].AsBool() ? Success().Set("cn", kCompletionCoins) : Refusal();
}

// The claw game: one play for a ruby, for money or won on the dice board, or ten for ten rubies. What it
// catches is worth what was paid for it.
constexpr int64_t kOnePlay = 0, kBoughtPlay = 1, kWonPlay = 2, kTenPlays = 3;
constexpr int kClawPlay = 9072;
constexpr int64_t kSmallestCatch = 5'000, kSmallestWon = 20'000, kSmallestBought = 120'000;
constexpr uint64_t kCatches = 20;  // up to so many times the smallest

Json PlayClaw(Call& call) {
    int64_t kind = call.Int("pt", -1), plays = kind == kTenPlays ? 10 : 1;
    int64_t price = kind == kBoughtPlay || kind == kWonPlay ? 0 : plays;
    if (kind == kBoughtPlay) {
        if (!HasBoughtPlay(call, kClawPlay)) return Refusal();
        UseBoughtPlay(call, kClawPlay);
    } else if (kind == kWonPlay) {
        if (!UseWonPlay(call, kWonClawPlay)) return Refusal();
    } else if ((kind != kOnePlay && kind != kTenPlays) || call.player->rubies < price) {
        return Refusal();
    }
    Json answer = Success().Set("rb", price).Set("gt", kind == kTenPlays ? 1 : 0);
    const int64_t smallest = kind == kBoughtPlay ? kSmallestBought
                             : kind == kWonPlay  ? kSmallestWon
                                                 : kSmallestCatch;
    int64_t total = 0;
    for (int64_t i = 1; i <= plays; i++) {
        int64_t coins = smallest * int64_t(1 + call.world.random() % kCatches);
        answer.Set("gr" + std::to_string(i), coins);
        total += coins;
    }
    call.player->rubies -= price;
    call.player->credit += total;
    return answer.Set("cn", total);
}

// The lounge's bonus slot: three sevens, gold or silver. Each play is bought.
constexpr int kSlotPlay = 9074;
constexpr int64_t kSlotPrizes[] = {2'100'000, 4'200'000, 8'400'000, 21'000'000};  // by golden ones

Json SpinBonusSlot(Call& call) {
    if (!HasBoughtPlay(call, kSlotPlay)) return Refusal();
    UseBoughtPlay(call, kSlotPlay);
    Json answer = Success();
    int golden = 0;
    for (const char* reel : {"r1", "r2", "r3"}) {
        bool isGolden = call.world.random() % 4 == 0;
        golden += isGolden;
        answer.Set(reel, isGolden ? 0 : 1);
    }
    call.player->credit += kSlotPrizes[golden];
    return answer.Set("rc", kSlotPrizes[golden]);
}

constexpr std::array kSmallGamesOperations = {
    Operation{"prom/cockinfo.do", Caller::Player, GetCocktail},
    Operation{"prom/buycock.do", Caller::Player, OrderCocktail},
    Operation{"prom/bdgchk.do", Caller::Player, GetBoard},
    Operation{"prom/bdg.do", Caller::Player, [](Call& call) { return PlayOnce(call, RollDice); }},
    Operation{"prom/bdcomp.do", Caller::Player, ClaimLaps},
    Operation{"sl/ambrelop.do", Caller::Player, [](Call& call) { return PlayOnce(call, SpinBonusSlot); }},
    Operation{"prom/pmgame.do", Caller::Player, [](Call& call) { return PlayOnce(call, PlayClaw); }},
};

}  // namespace

std::span<const Operation> BonusOperations() {
    return kSmallGamesOperations;
}
