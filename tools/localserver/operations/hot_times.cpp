#include "operations/hot_times.h"

#include <algorithm>
#include <array>

#include "base/format.h"
#include "daily.h"
#include "operations/spins.h"
#include "operations/video_poker.h"
#include "rules/game_codes.h"
#include "server_world.h"

// Times in which wins pay more, the items that bring them, and the two super deals.

namespace {

// The kinds: a percentage more on every win, or big wins paid several times. The dice board asks for its
// prize by a number of its own.
constexpr int kWinBonus = 3, kMultiplier = 5, kAskedByBoard = 4;
constexpr std::string_view kHotTime = "hottime", kDeals = "deals";

struct Offer {
    int itemCode, kind, minutes;
    int bonus;  // the percentage, or how many times
};
// A machine keeps about 5 %, which the board's prize just gives back. Big wins are two fifths of what it
// pays, and one comes in about seven minutes. So a win bonus that is bought brings 15 to 20 bets, and the
// others 40 or 80: for who bets a hundredth of his coins, a good part of what its pack costs.
constexpr Offer kOffers[] = {{1005, kWinBonus, 15, 10},  {1006, kMultiplier, 10, 2},
                             {9070, kMultiplier, 10, 2}, {9073, kWinBonus, 20, 10},
                             {9075, kMultiplier, 10, 2}, {9076, kMultiplier, 10, 3}};
constexpr Offer kBoardPrize{-1, kWinBonus, 10, 5};

const Offer* FindOffer(int64_t itemCode) {
    if (itemCode == kBoardPrize.itemCode) return &kBoardPrize;
    auto offer = std::ranges::find(kOffers, itemCode, &Offer::itemCode);
    return offer == std::end(kOffers) ? nullptr : offer;
}

// What is kept names the hot time that began last ("item" and "since"), and those that it interrupted
// ("later"), each with the seconds that are left of it. They go on when it ends, the last one first.
struct Running {
    const Offer* offer = nullptr;  // none
    int64_t since = 0;             // in ticks, as if it had never been interrupted
    size_t later = 0;              // so many still wait
};

Running FindRunning(const Json& kept, DateTime now) {
    const Json::List& waiting = kept["later"].Items();
    Running running{FindOffer(kept["item"].AsInt()), kept["since"].AsInt(), waiting.size()};
    while (running.offer) {
        const int64_t end = running.since + running.offer->minutes * 60 * DateTime::kTicksPerSecond;
        if (now.Ticks() < end) return running;
        if (running.later == 0) break;
        const Json& next = waiting[--running.later];
        running.offer = FindOffer(next["item"].AsInt());
        if (!running.offer) break;
        const int64_t played = running.offer->minutes * 60 - next["left"].AsInt();
        running.since = end - played * DateTime::kTicksPerSecond;
    }
    return {};
}

Json DescribeHotTime(const Json& kept, DateTime now) {
    const auto [offer, since, later] = FindRunning(kept, now);
    if (!offer) return Success().Set("tt", 0);
    return Success()
        .Set("pt", int64_t(now.SecondsSince(DateTime(since))))
        .Set("tt", offer->minutes * 60)
        .Set("bn", offer->bonus)
        .Set("hm", offer->kind);
}

// `claim` is the entry of what is kept that gives the right to it, and is used up.
void BeginHotTime(Call& call, Json& kept, const Offer& offer, std::string_view claim) {
    const Running running = FindRunning(kept, call.now);
    Json later = Json::Array();
    for (size_t i = 0; i < running.later; i++)
        later.Push(kept["later"].At(i));
    if (running.offer) {
        const int64_t left = running.offer->minutes * 60 - int64_t(SecondsSince(call, running.since));
        later.Push(Json::Object().Set("item", running.offer->itemCode).Set("left", left));
    }
    kept.Set("item", offer.itemCode).Set("since", call.now.Ticks()).Set("later", later).Set(claim, nullptr);
    call.world.players.SaveState(*call.player, kHotTime, kept);
}

Json GetHotTime(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kHotTime);
    auto wanted = std::ranges::find(kOffers, kept["wanted"].AsInt(), &Offer::kind);
    if (wanted != std::end(kOffers)) BeginHotTime(call, kept, *wanted, "wanted");
    return DescribeHotTime(kept, call.now);
}

std::string BoughtClaim(int64_t itemCode) {
    return Format("granted.{0}", itemCode);
}

// Only what came with a purchase or was won on the board's cell, and once. A request that is repeated finds
// what runs by then.
Json StartHotTime(Call& call) {
    const bool isPrize = call.Int("ht") == kAskedByBoard;
    const Offer* offer = isPrize ? &kBoardPrize : FindOffer(call.Int("ic"));
    if (!offer || (!isPrize && offer->kind != call.Int("ht"))) return Refusal();
    Json kept = call.world.players.LoadState(*call.player, kHotTime);
    const std::string claim = isPrize ? "cell" : BoughtClaim(offer->itemCode);
    if (kept[claim].ToInt() == call.Int("ic")) BeginHotTime(call, kept, *offer, claim);
    return kept.Find(claim) && kept[claim].IsNull() ? DescribeHotTime(kept, call.now) : Refusal();
}

// A win that began in the hot time may be claimed a little later, when another one has taken its place.
bool PaysBigWins(const Call& call, const Json& kept, int64_t times) {
    constexpr double kCelebrations[] = {0, 60, 120, 180};
    return std::ranges::any_of(kCelebrations, [&](double ago) {
        const DateTime then = call.now.PlusSeconds(-ago);
        const bool isBefore = then.Ticks() < kept["since"].AsInt();
        const Json::List& waiting = kept["later"].Items();
        const Offer* offer = !isBefore         ? FindRunning(kept, then).offer
                             : waiting.empty() ? nullptr
                                               : FindOffer(waiting.back()["item"].AsInt());
        return offer && offer->kind == kMultiplier && offer->bonus == times;
    });
}

// A big win brings its coins once or twice more. What the client says of it must fit the player's last spin
// in that game, of which each coin counts once.
Json ClaimReward(Call& call) {
    constexpr std::string_view kClaims = "hottimeclaims";
    Players& players = call.world.players;
    const int64_t gameCode = call.Int("gc"), win = call.Int("rw"), times = call.Int("hs");
    if (!PaysBigWins(call, players.LoadState(*call.player, kHotTime), times)) return Refusal();

    const LastSpin spin = gameCode == kVideoPokerCode ? FindLastDraw(call) : FindLastSpin(call, gameCode);
    Json claims = players.LoadState(*call.player, kClaims);
    const std::string game = std::to_string(gameCode);
    const Json& last = claims[game];
    const int64_t claimed = last["spin"].AsText() == spin.name ? last["coins"].AsInt() : 0;
    if (win <= 0 || win > spin.won - claimed) return Refusal();
    claims.Set(game, Json::Object().Set("spin", spin.name).Set("coins", claimed + win));
    players.SaveState(*call.player, kClaims, claims);
    const int64_t reward = win * (times - 1);
    call.player->credit += reward;
    return Success().Set("bv", reward);
}

// Both deals come together when the player has played a little, and stay for 48 hours.
Json GetDeals(Call& call) {
    constexpr int kLevel = 5;
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, kDeals);
    bool isDue = kept.IsNull() && call.player->level >= kLevel && !call.world.HasControl();
    if (isDue || kept["wanted"].AsBool()) {
        kept = Json::Object().Set("since", call.now.Ticks()).Set("9075", true).Set("9076", true);
        players.SaveState(*call.player, kDeals, kept);
    }
    return kept;
}

Json GetOffers(Call& call) {
    constexpr int64_t kDay = 86'400;
    int64_t ofDay = call.date.Ticks() / DateTime::kTicksPerSecond % kDay;
    Json list = Json::Array();
    for (const Offer& offer : kOffers)
        list.Push(Json::Object()
                      .Set("itemcode", offer.itemCode)
                      .Set("hottime", offer.minutes * 60)
                      .Set("bonus", offer.bonus)
                      .Set("htype", offer.kind)
                      .Set("timeStart", ofDay)
                      .Set("timeEnd", kDay - ofDay));
    Json deals = GetDeals(call);
    int64_t passed = deals.IsNull() ? 0 : int64_t(SecondsSince(call, deals["since"]));
    return Success()
        .Set("hottimeList", list)
        .Set("sd1", int(deals["9075"].AsBool()))
        .Set("sd2", int(deals["9076"].AsBool()))
        .Set("sdtime1", passed)
        .Set("sdtime2", passed);
}

void KeepClaim(Players& players, const Player& player, std::string_view claim, int64_t value) {
    players.SaveState(player, kHotTime, players.LoadState(player, kHotTime).Set(claim, value));
}

constexpr std::array kHotTimesOperations = {
    Operation{"prom/hott.do", Caller::Player, GetHotTime},
    Operation{"prom/hot.do", Caller::Player, ClaimReward},
    Operation{"prom/hots.do", Caller::Player, StartHotTime},
    Operation{"prom/hotsp.do", Caller::Player, GetOffers},
};

}  // namespace

void GrantHotTime(const Call& call, int itemCode) {
    Players& players = call.world.players;
    if (FindOffer(itemCode)) KeepClaim(players, *call.player, BoughtClaim(itemCode), itemCode);
    Json deals = players.LoadState(*call.player, kDeals);
    std::string name = Format("{0}", itemCode);
    if (deals.Find(name)) players.SaveState(*call.player, kDeals, deals.Set(name, false));
}

void GrantBoardHotTime(const Call& call, int cell) {
    KeepClaim(call.world.players, *call.player, "cell", cell);
}

void WishHotTime(ServerWorld& world, const Player& player, int64_t kind) {
    KeepClaim(world.players, player, "wanted", kind);
}

int WinBonusPercent(const Call& call) {
    const Offer* offer = FindRunning(call.world.players.LoadState(*call.player, kHotTime), call.now).offer;
    bool applies = offer && offer->kind == kWinBonus && call.info["ht"].AsDouble() == offer->bonus;
    return applies ? offer->bonus : 0;
}

std::span<const Operation> HotTimeOperations() {
    return kHotTimesOperations;
}
