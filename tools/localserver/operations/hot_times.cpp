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
constexpr Offer kOffers[] = {{1005, kWinBonus, 20, 60},  {1006, kMultiplier, 20, 2},
                             {9070, kMultiplier, 15, 2}, {9073, kWinBonus, 30, 60},
                             {9075, kMultiplier, 30, 2}, {9076, kMultiplier, 60, 3}};
constexpr Offer kBoardPrize{-1, kWinBonus, 10, 20};

const Offer* FindOffer(int64_t itemCode) {
    if (itemCode == kBoardPrize.itemCode) return &kBoardPrize;
    auto offer = std::ranges::find(kOffers, itemCode, &Offer::itemCode);
    return offer == std::end(kOffers) ? nullptr : offer;
}

const Offer* FindRunning(const Call& call, const Json& kept) {
    const Offer* offer = FindOffer(kept["item"].AsInt());
    return offer && SecondsSince(call, kept["since"]) < offer->minutes * 60 ? offer : nullptr;
}

Json DescribeHotTime(Call& call, const Json& kept) {
    const Offer* offer = FindRunning(call, kept);
    if (!offer) return Success().Set("tt", 0);
    return Success()
        .Set("pt", int64_t(SecondsSince(call, kept["since"])))
        .Set("tt", offer->minutes * 60)
        .Set("bn", offer->bonus)
        .Set("hm", offer->kind);
}

// `claim` is the entry of what is kept that gives the right to it, and is used up.
void BeginHotTime(Call& call, Json& kept, const Offer& offer, std::string_view claim) {
    kept.Set("item", offer.itemCode).Set("since", call.now.Ticks()).Set(claim, nullptr);
    call.world.players.SaveState(*call.player, kHotTime, kept);
}

Json GetHotTime(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kHotTime);
    auto wanted = std::ranges::find(kOffers, kept["wanted"].AsInt(), &Offer::kind);
    if (wanted != std::end(kOffers)) BeginHotTime(call, kept, *wanted, "wanted");
    return DescribeHotTime(call, kept);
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
    return kept.Find(claim) && kept[claim].IsNull() ? DescribeHotTime(call, kept) : Refusal();
}

// A big win brings its coins once or twice more. What the client says of it must fit the player's last spin,
// of which each coin counts once. A win that began in the hot time may be claimed a little later.
Json ClaimReward(Call& call) {
    constexpr double kCelebration = 180;
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, kHotTime);
    const Offer* offer = FindOffer(kept["item"].AsInt());
    bool isOver = !offer || SecondsSince(call, kept["since"]) > offer->minutes * 60 + kCelebration;
    if (isOver || offer->kind != kMultiplier || call.Int("hs") != offer->bonus) return Refusal();

    int64_t gameCode = call.Int("gc");
    LastSpin spin = gameCode == kVideoPokerCode ? FindLastDraw(call) : FindLastSpin(call, gameCode);
    int64_t win = call.Int("rw"), claimed = kept["spin"].AsText() == spin.name ? kept["claimed"].AsInt() : 0;
    if (win <= 0 || win > spin.won - claimed) return Refusal();
    players.SaveState(*call.player, kHotTime, kept.Set("spin", spin.name).Set("claimed", claimed + win));
    int64_t reward = win * (offer->bonus - 1);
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
    int64_t ofDay = call.now.Ticks() / DateTime::kTicksPerSecond % kDay;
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
    const Offer* offer = FindRunning(call, call.world.players.LoadState(*call.player, kHotTime));
    bool applies = offer && offer->kind == kWinBonus && call.info["ht"].AsDouble() == offer->bonus;
    return applies ? offer->bonus : 0;
}

std::span<const Operation> HotTimeOperations() {
    return kHotTimesOperations;
}
