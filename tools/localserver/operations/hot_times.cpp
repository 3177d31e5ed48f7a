#include "operations/hot_times.h"

#include <algorithm>
#include <array>

#include "base/format.h"
#include "daily.h"
#include "operations/spins.h"
#include "server_world.h"

// Times in which big wins pay more, the items that bring them, and the two super deals.

namespace {

constexpr int kMultiplier = 5;
constexpr std::string_view kHotTime = "hottime", kDeals = "deals";

struct Offer {
    int itemCode, minutes, times;
};
constexpr Offer kOffers[] = {{1006, 20, 2}, {9070, 15, 2}, {9075, 30, 2}, {9076, 60, 3}};

const Offer* FindOffer(int64_t itemCode) {
    auto offer = std::ranges::find(kOffers, itemCode, &Offer::itemCode);
    return offer == std::end(kOffers) ? nullptr : offer;
}

Json DescribeHotTime(Call& call, const Json& kept) {
    const Offer* offer = FindOffer(kept["item"].AsInt());
    double passed = SecondsSince(call, kept["since"]);
    if (!offer || passed >= offer->minutes * 60) return Success().Set("tt", 0);
    return Success()
        .Set("pt", int64_t(passed))
        .Set("tt", offer->minutes * 60)
        .Set("bn", offer->times)
        .Set("hm", kMultiplier);
}

Json GetHotTime(Call& call) {
    return DescribeHotTime(call, call.world.players.LoadState(*call.player, kHotTime));
}

// Only what came with a purchase, and once. A request that is repeated finds it running.
Json StartHotTime(Call& call) {
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, kHotTime);
    int64_t itemCode = call.Int("ic");
    if (kept["granted"].AsInt() == itemCode && FindOffer(itemCode)) {
        kept = Json::Object().Set("item", itemCode).Set("since", call.now.Ticks());
        players.SaveState(*call.player, kHotTime, kept);
    }
    return kept["item"].AsInt() == itemCode ? DescribeHotTime(call, kept) : Refusal();
}

// A big win brings its coins once or twice more. What the client says of it must fit the player's last spin,
// of which each coin counts once. A win that began in the hot time may be claimed a little later.
Json ClaimReward(Call& call) {
    constexpr double kCelebration = 180;
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, kHotTime);
    const Offer* offer = FindOffer(kept["item"].AsInt());
    bool isOver = !offer || SecondsSince(call, kept["since"]) > offer->minutes * 60 + kCelebration;
    if (isOver || call.Int("hs") != offer->times) return Refusal();

    LastSpin spin = FindLastSpin(call, call.Int("gc"));
    int64_t win = call.Int("rw"), claimed = kept["spin"].AsText() == spin.name ? kept["claimed"].AsInt() : 0;
    if (win <= 0 || win > spin.won - claimed) return Refusal();
    players.SaveState(*call.player, kHotTime, kept.Set("spin", spin.name).Set("claimed", claimed + win));
    int64_t reward = win * (offer->times - 1);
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
                      .Set("bonus", offer.times)
                      .Set("htype", kMultiplier)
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

constexpr std::array kHotTimesOperations = {
    Operation{"prom/hott.do", Caller::Player, GetHotTime},
    Operation{"prom/hot.do", Caller::Player, ClaimReward},
    Operation{"prom/hots.do", Caller::Player, StartHotTime},
    Operation{"prom/hotsp.do", Caller::Player, GetOffers},
};

}  // namespace

void GrantHotTime(const Call& call, int itemCode) {
    Players& players = call.world.players;
    if (FindOffer(itemCode))
        players.SaveState(*call.player, kHotTime,
                          players.LoadState(*call.player, kHotTime).Set("granted", itemCode));
    Json deals = players.LoadState(*call.player, kDeals);
    std::string name = Format("{0}", itemCode);
    if (deals.Find(name)) players.SaveState(*call.player, kDeals, deals.Set(name, false));
}

std::span<const Operation> HotTimeOperations() {
    return kHotTimesOperations;
}
