/*
 * Draws the spins of two coin wheels and adds their winnings to the player's balance. SpinWheel
 * splits the requests: a bought spin is looked up in a stored record, while a free one goes
 * through PlayOnce and uses up a won spin or the free one of the day. Both ways end in Spins,
 * which draws and pays one spin after another. A purchase pays out nothing itself, it only stores
 * how many spins it brought. The first request for them replaces that count by the finished
 * answer, so the purchase has to be stored before its spins are asked for.
 */
#include "operations/wheels.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <span>

#include "base/format.h"
#include "daily.h"
#include "server_world.h"

// The golden and the VIP wheel, and the rubies that pay for the latter.

namespace {

// The game's pictures name the amounts, so only their chances can differ. A free spin of the golden wheel
// brings 230,000 on average and a bought one 600,000; the VIP wheel, which is always paid, 640,000. Tiers add
// to it.
struct Wedge {
    int64_t value;
    int chance;  // against the others'
};
constexpr Wedge kGoldenFree[] = {{1'000'000, 1}, {600'000, 2},  {500'000, 3},  {440'000, 3}, {400'000, 4},
                                 {360'000, 5},   {320'000, 6},  {280'000, 7},  {240'000, 8}, {180'000, 10},
                                 {160'000, 10},  {140'000, 11}, {120'000, 12}, {100'000, 12}};
constexpr Wedge kGoldenBought[] = {{1'000'000, 24}, {600'000, 12}, {500'000, 9}, {440'000, 6}, {400'000, 6},
                                   {360'000, 5},    {320'000, 4},  {280'000, 3}, {240'000, 2}, {180'000, 1},
                                   {160'000, 1},    {140'000, 1},  {120'000, 1}, {100'000, 1}};
constexpr Wedge kVipWheelCoins[] = {{250'000, 6}, {150'000, 5}, {125'000, 4}, {110'000, 4},
                                    {100'000, 3}, {90'000, 3},  {80'000, 2},  {70'000, 2},
                                    {60'000, 1},  {45'000, 1},  {40'000, 1},  {35'000, 1},
                                    {30'000, 1},  {25'000, 1},  {20'000, 1},  {15'000, 1}};
// The weights add up to 25 and 10*6 + 5*8 + 4*6 + 3*3 + 2*2 to 137, so the mean factor is 5.48;
// times a mean of about 117,000 coins, that is the 640,000.
constexpr Wedge kVipMultipliers[] = {{10, 6}, {5, 8}, {4, 6}, {3, 3}, {2, 2}};

struct VipOffer {
    int64_t rubies;
    int spins;
};
constexpr VipOffer kVipOffers[] = {{30, 1}, {100, 4}, {150, 8}};

constexpr std::string_view kFreeSpin = "wheel", kPaidSpins = "vipwheel", kWonSpin = "wonwheel";
constexpr int64_t kVipWheel = 1, kPaidWithRubies = 1, kBonusSpin = 2, kVipWheelPayment = 8;

std::string WheelOrder(const std::string& orderNumber) {
    return Format("wheel.{0}", orderNumber);
}
constexpr int64_t kLevelCoins = 1'000, kFriendCoins = 500, kMostFriends = 100;
constexpr int64_t kStatusPercent[] = {0, 50, 100, 150, 200, 250, 300, 400};  // by VIP tier

// Takes a number below the sum of the weights and subtracts them in turn until it falls below
// zero. With kVipMultipliers the sum is 25: a draw of 7 leaves 1 after the first wedge and -7
// after the second, so the factor is 5. As the draw is below the sum, some wedge is found; the
// wheel must not be empty, or the sum would be zero.
int64_t Turn(Call& call, std::span<const Wedge> wheel) {
    int all = 0;
    for (const Wedge& wedge : wheel)
        all += wedge.chance;
    int left = int(call.world.random() % uint64_t(all));
    return std::ranges::find_if(wheel, [&](const Wedge& wedge) { return (left -= wedge.chance) < 0; })->value;
}

Json TestFreeSpin(Call& call) {
    if (!IsDueToday(call, kFreeSpin)) return Refusal();
    return Success().Set("msg", "SUCCESS").Set("sr", IssueSerial(call));
}

Json GetSerial(Call& call) {
    return Success().Set("sr", IssueSerial(call));
}

// One spin, paid at once.
Json Spin(Call& call, std::span<const Wedge> wheel) {
    Player& player = *call.player;
    int64_t coins = Turn(call, wheel);
    // The wheel is known by the address of its table, so a copy of kVipWheelCoins would get no
    // multiplier.
    int64_t multi = wheel.data() == kVipWheelCoins ? Turn(call, kVipMultipliers) : 1;
    int64_t levelBonus = kLevelCoins * player.level;
    // The count of friends comes with the request; 250 of them bring as much as 100, which is
    // 50,000 coins.
    int64_t friendBonus = kFriendCoins * std::clamp<int64_t>(call.Int("fc"), 0, kMostFriends);
    int64_t percent = kStatusPercent[std::clamp(player.vipLevel, 1, 8) - 1];
    int64_t subtotal = coins * multi + levelBonus + friendBonus;
    // For example, 100,000 coins, level 10 and 20 friends make 120,000, which tier 3 with its 100
    // percent doubles to 240,000.
    int64_t total = subtotal + subtotal * percent / 100;
    player.credit += total;
    return Json::Object()
        .Set("spinbonus", coins)
        .Set("multi", multi)
        .Set("levelbonus", levelBonus)
        .Set("friendbonus", friendBonus)
        .Set("subtotal", subtotal)
        .Set("statusBonusPercent", percent)
        .Set("totalbonus", total);
}

Json Spins(Call& call, int64_t count, std::span<const Wedge> wheel) {
    Json spins = Json::Array();
    for (int64_t i = 0; i < count; i++)
        spins.Push(Spin(call, wheel));
    return Success().Set("msg", "SUCCESS").Set("ufblist", std::move(spins));
}

bool IsVipWheel(const Call& call) {
    return call.Int("vw") == kVipWheel;
}

std::span<const Wedge> FindWheel(const Call& call, std::span<const Wedge> golden) {
    return IsVipWheel(call) ? std::span<const Wedge>(kVipWheelCoins) : golden;
}

// Won elsewhere, for either wheel, or the golden one's of the day.
Json SpinForFree(Call& call) {
    if (call.Int("cc") == kBonusSpin) {
        if (!UseWonPlay(call, kWonSpin)) return Refusal();
    } else {
        if (IsVipWheel(call) || !IsDueToday(call, kFreeSpin)) return Refusal();
        MarkTaken(call, kFreeSpin);
    }
    return Spins(call, 1, FindWheel(call, kGoldenFree));
}

// Bought spins have no serial. Asked for again, because the answer was lost, they are the same and pay
// nothing.
Json SpinAsBought(Call& call, const std::string& purchase) {
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, purchase);
    // Looked at before the count: once there is an answer, the record holds no count any more.
    if (const Json* answer = kept.Find("answer")) return *answer;
    if (kept["spins"].AsInt() == 0) return Refusal();
    Json answer = Spins(call, kept["spins"].AsInt(), FindWheel(call, kGoldenBought));
    players.SaveState(*call.player, purchase, Json::Object().Set("answer", answer));
    return answer;
}

Json SpinWheel(Call& call) {
    if (call.Int("cc") == kPaidWithRubies) return SpinAsBought(call, std::string(kPaidSpins));
    if (call.info.Find("request_id")) return SpinAsBought(call, WheelOrder(call.Text("request_id")));
    return PlayOnce(call, SpinForFree);
}

Json PayWithRubies(Call& call) {
    auto offer = std::ranges::find(kVipOffers, call.Int("rc"), &VipOffer::rubies);
    if (call.Int("st") != kVipWheelPayment || offer == std::end(kVipOffers)) return Refusal();
    if (call.player->rubies < offer->rubies) return Refusal();
    call.player->rubies -= offer->rubies;
    // This replaces the record of the last purchase with its answer, or the new spins would only
    // bring the old answer again.
    call.world.players.SaveState(*call.player, kPaidSpins, Json::Object().Set("spins", offer->spins));
    return Success().Set("rc", offer->rubies);
}

constexpr std::array kWheelsOperations = {
    Operation{"lobby/ufrco.do", Caller::Player, TestFreeSpin},
    Operation{"lobby/wsr.do", Caller::Player, GetSerial},
    Operation{"lobby/ufrcor.do", Caller::Player, SpinWheel},
    Operation{"sl/spdr.do", Caller::Player, [](Call& call) { return PlayOnce(call, PayWithRubies); }},
};

}  // namespace

void GiveWheelSpin(const Call& call) {
    GiveWonPlay(call, kWonSpin);
}

// Each order has a record of its own, so several can wait at once until a request names theirs.
void GiveBoughtSpins(const Call& call, const std::string& orderNumber, int count) {
    call.world.players.SaveState(*call.player, WheelOrder(orderNumber), Json::Object().Set("spins", count));
}

std::span<const Operation> WheelOperations() {
    return kWheelsOperations;
}
