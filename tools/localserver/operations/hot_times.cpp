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

// What is kept of a hot time says all of it, since the offers may change before it comes.
Json KeepOffer(const Offer& offer) {
    return Json::Object()
        .Set("item", offer.itemCode)
        .Set("kind", offer.kind)
        .Set("minutes", offer.minutes)
        .Set("bonus", offer.bonus);
}

// An older entry has only the item. Without minutes when there is none.
Offer ReadOffer(const Json& kept) {
    const int itemCode = int(kept["item"].AsInt());
    auto offer = std::ranges::find(kOffers, itemCode, &Offer::itemCode);
    const Offer known = offer != std::end(kOffers)         ? *offer
                        : itemCode == kBoardPrize.itemCode ? kBoardPrize
                                                           : Offer{};
    return {itemCode, int(kept["kind"].AsInt(known.kind)), int(kept["minutes"].AsInt(known.minutes)),
            int(kept["bonus"].AsInt(known.bonus))};
}

// What is kept tells the hot time that began last, and "since" when, and those that wait for its end
// ("later"), each with the seconds that are left of it. The last one goes on first.
struct Running {
    Offer offer{};      // without minutes when none runs
    int64_t since = 0;  // in ticks, as if it had never been interrupted
    size_t later = 0;   // so many still wait

    bool IsOn() const { return offer.minutes > 0; }
    bool IsFree() const { return offer.itemCode == kBoardPrize.itemCode; }
    int64_t Length() const { return offer.minutes * 60 * DateTime::kTicksPerSecond; }
    int64_t End() const { return since + Length(); }
};

Running FindRunning(const Json& kept, DateTime now) {
    const Json::List& waiting = kept["later"].Items();
    Running running{ReadOffer(kept), kept["since"].AsInt(), waiting.size()};
    while (now.Ticks() >= running.End()) {
        if (running.later == 0) return {};
        const Json& next = waiting[--running.later];
        const int64_t end = running.End() + next["left"].AsInt() * DateTime::kTicksPerSecond;
        running.offer = ReadOffer(next);
        running.since = end - running.Length();
    }
    return running;
}

Running FindRunning(const Call& call) {
    return FindRunning(call.world.players.LoadState(*call.player, kHotTime), call.now);
}

Json DescribeHotTime(const Json& kept, DateTime now) {
    const Running running = FindRunning(kept, now);
    if (!running.IsOn()) return Success().Set("tt", 0);
    return Success()
        .Set("pt", int64_t(now.SecondsSince(DateTime(running.since))))
        .Set("tt", running.offer.minutes * 60)
        .Set("bn", running.offer.bonus)
        .Set("hm", running.offer.kind);
}

// It interrupts the one that runs. Only a free one waits until all that was paid for is over.
void BeginHotTime(const Call& call, Json& kept, const Offer& offer) {
    const Running begun{offer, call.now.Ticks(), 0}, running = FindRunning(kept, call.now);
    const bool waits = begun.IsFree() && running.IsOn() && !running.IsFree();
    auto wait = [&](const Running& other) {
        const int64_t left = (other.End() - call.now.Ticks()) / DateTime::kTicksPerSecond;
        return KeepOffer(other.offer).Set("left", left);
    };
    Json later = Json::Array();
    if (waits) later.Push(wait(begun));
    for (size_t i = 0; i < running.later; i++)
        later.Push(kept["later"].At(i));
    if (!waits && running.IsOn()) later.Push(wait(running));

    const Running& now = waits ? running : begun;
    const Json offered = KeepOffer(now.offer);
    for (const auto& [key, value] : offered.Entries())
        kept.Set(key, value);
    kept.Set("since", now.since).Set("later", later);
}

Json GetHotTime(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kHotTime);
    auto wanted = std::ranges::find(kOffers, kept["wanted"].AsInt(), &Offer::kind);
    if (wanted != std::end(kOffers)) {
        BeginHotTime(call, kept, *wanted);
        call.world.players.SaveState(*call.player, kHotTime, kept.Set("wanted", nullptr));
    }
    return DescribeHotTime(kept, call.now);
}

// Under this name is kept what came with an item, or was won on a cell of the board, and has yet to begin.
std::string GrantName(bool isPrize, int64_t source) {
    return Format(isPrize ? "won.{0}" : "granted.{0}", source);
}

// An older entry is the item's code, and stands for one.
Json FindGranted(const Json& kept, const std::string& name) {
    if (kept[name].IsArray()) return kept[name];
    Json list = Json::Array();
    return kept[name].IsNull() ? list : list.Push(Json::Object().Set("item", kept[name]));
}

void Grant(const Call& call, const std::string& name, const Json& offer) {
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, kHotTime);
    players.SaveState(*call.player, kHotTime, kept.Set(name, FindGranted(kept, name).Push(offer)));
}

// Each that was granted begins once. A request that is repeated finds what runs by then.
Json StartHotTime(Call& call) {
    const std::string name = GrantName(call.Int("ht") == kAskedByBoard, call.Int("ic"));
    Json kept = call.world.players.LoadState(*call.player, kHotTime);
    if (!kept.Find(name)) return Refusal();
    const Json granted = FindGranted(kept, name);
    if (granted.Size() > 0) {
        Json left = Json::Array();
        for (size_t i = 1; i < granted.Size(); i++)
            left.Push(granted.At(i));
        BeginHotTime(call, kept, ReadOffer(granted.At(0)));
        call.world.players.SaveState(*call.player, kHotTime, kept.Set(name, left));
    }
    return DescribeHotTime(kept, call.now);
}

// Whoever is away when a big win calls for its bonus may claim it much later, and the next spin may come
// first. So the game's last spin is kept with how often the hot time paid big wins then, with the coins that
// were claimed since, and with those that earlier spins have left.
constexpr std::string_view kClaims = "hottimeclaims";

LastSpin FindLast(const Call& call, int64_t gameCode) {
    return gameCode == kVideoPokerCode ? FindLastDraw(call) : FindLastSpin(call, gameCode);
}

int64_t CountUnclaimed(const LastSpin& spin, const Json& kept) {
    return spin.won + kept["left"].AsInt() - kept["coins"].AsInt();
}

void NoteSpin(const Call& call, int times) {
    const int64_t gameCode = call.Int("gc", kVideoPokerCode);
    const std::string game = std::to_string(gameCode);
    Players& players = call.world.players;
    Json claims = players.LoadState(*call.player, kClaims);
    const LastSpin before = FindLast(call, gameCode);
    const bool wasHot =
        claims[game]["spin"].AsText() == before.name && claims[game]["times"].AsInt() == times;
    const Json spin = Json::Object()
                          .Set("spin", Format("{0}.{1}", call.Int("gs"), call.Int("se")))
                          .Set("times", times)
                          .Set("left", wasHot ? CountUnclaimed(before, claims[game]) : 0);
    players.SaveState(*call.player, kClaims, claims.Set(game, spin));
}

// A big win brings its coins once or twice more. What the client says of it must fit what the player has won
// in that game, of which each coin counts once.
Json ClaimReward(Call& call) {
    Players& players = call.world.players;
    const int64_t gameCode = call.Int("gc"), win = call.Int("rw"), times = call.Int("hs");
    const LastSpin spin = FindLast(call, gameCode);
    Json claims = players.LoadState(*call.player, kClaims);
    const std::string game = std::to_string(gameCode);
    const Json last = claims[game]["spin"].AsText() == spin.name ? claims[game] : Json();

    // Free spins may have begun before the hot time.
    const Offer runs = FindRunning(call).offer;
    const bool runsNow = runs.kind == kMultiplier && runs.bonus == times;
    const bool isPaid = times > 1 && (runsNow || last["times"].AsInt() == times);
    if (!isPaid || win <= 0 || win > CountUnclaimed(spin, last)) return Refusal();
    claims.Set(game, Json(last).Set("spin", spin.name).Set("coins", last["coins"].AsInt() + win));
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
    constexpr int kOpenFor = 86'400;  // from now on, whatever day that is
    Json list = Json::Array();
    for (const Offer& offer : kOffers)
        list.Push(Json::Object()
                      .Set("itemcode", offer.itemCode)
                      .Set("hottime", offer.minutes * 60)
                      .Set("bonus", offer.bonus)
                      .Set("htype", offer.kind)
                      .Set("timeStart", 0)
                      .Set("timeEnd", kOpenFor));
    Json deals = GetDeals(call);
    int64_t passed = deals.IsNull() ? 0 : int64_t(SecondsSince(call, deals["since"]));
    return Success()
        .Set("hottimeList", list)
        .Set("sd1", int(deals["9075"].AsBool()))
        .Set("sd2", int(deals["9076"].AsBool()))
        .Set("sdtime1", passed)
        .Set("sdtime2", passed);
}

constexpr std::array kHotTimesOperations = {
    Operation{"prom/hott.do", Caller::Player, GetHotTime},
    Operation{"prom/hot.do", Caller::Player, ClaimReward},
    Operation{"prom/hots.do", Caller::Player, StartHotTime},
    Operation{"prom/hotsp.do", Caller::Player, GetOffers},
};

}  // namespace

Json FindHotTimeOffer(int itemCode) {
    auto offer = std::ranges::find(kOffers, itemCode, &Offer::itemCode);
    return offer == std::end(kOffers) ? Json() : KeepOffer(*offer);
}

void GrantHotTime(const Call& call, int itemCode, const Json& offer) {
    if (!offer.IsNull()) Grant(call, GrantName(false, itemCode), offer);
    Players& players = call.world.players;
    Json deals = players.LoadState(*call.player, kDeals);
    std::string name = Format("{0}", itemCode);
    if (deals.Find(name)) players.SaveState(*call.player, kDeals, deals.Set(name, false));
}

void GrantBoardHotTime(const Call& call, int cell) {
    Grant(call, GrantName(true, cell), KeepOffer(kBoardPrize));
}

void WishHotTime(ServerWorld& world, const Player& player, int64_t kind) {
    Json kept = world.players.LoadState(player, kHotTime);
    world.players.SaveState(player, kHotTime, kept.Set("wanted", kind));
}

int ApplyHotTime(const Call& call) {
    const Offer runs = FindRunning(call).offer;
    if (runs.kind == kMultiplier) NoteSpin(call, runs.bonus);
    return runs.kind == kWinBonus && call.info["ht"].AsDouble() == runs.bonus ? runs.bonus : 0;
}

std::span<const Operation> HotTimeOperations() {
    return kHotTimesOperations;
}
