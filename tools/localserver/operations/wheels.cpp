#include "operations/wheels.h"

#include <algorithm>
#include <array>
#include <iterator>

#include "base/format.h"
#include "daily.h"
#include "server_world.h"

// The golden and the VIP wheel, and the rubies that pay for the latter.

namespace {

constexpr int64_t kGoldenWedges[] = {1'000'000, 160'000, 500'000, 400'000, 180'000, 240'000, 280'000,
                                     600'000,   120'000, 440'000, 360'000, 140'000, 100'000, 320'000};

constexpr int64_t kVipWedges[] = {250'000, 80'000, 25'000, 35'000, 90'000,  150'000, 30'000, 60'000,
                                  110'000, 70'000, 20'000, 45'000, 100'000, 125'000, 15'000, 40'000};
constexpr int64_t kVipMultipliers[] = {10, 4, 3, 2, 5, 4, 3, 2, 5, 4, 3, 2, 5, 4, 3, 2};

struct VipOffer {
    int64_t itemCode;
    int64_t rubies;
    int spins;
};
constexpr VipOffer kVipOffers[] = {{9035, 30, 1}, {9036, 100, 4}, {9037, 150, 8}};

constexpr std::string_view kFreeSpin = "wheel", kPaidSpins = "vipwheel", kWonSpin = "wonwheel";
constexpr int64_t kVipWheel = 1, kPaidWithRubies = 1, kBonusSpin = 2, kVipWheelPayment = 8;

std::string WheelOrder(const std::string& orderNumber) {
    return Format("wheel.{0}", orderNumber);
}
constexpr int64_t kLevelCoins = 1'000, kFriendCoins = 500, kMostFriends = 100;
constexpr int64_t kStatusPercent[] = {0, 50, 100, 150, 200, 250, 300, 400};  // by VIP tier

template <size_t N>
int64_t Pick(Call& call, const int64_t (&list)[N]) {
    return list[call.world.random() % N];
}

Json TestFreeSpin(Call& call) {
    if (!IsDueToday(call, kFreeSpin)) return Refusal();
    return Success().Set("msg", "SUCCESS").Set("sr", IssueSerial(call));
}

Json GetSerial(Call& call) {
    return Success().Set("sr", IssueSerial(call));
}

// One spin, paid at once.
Json Spin(Call& call, bool isVip) {
    Player& player = *call.player;
    int64_t coins = isVip ? Pick(call, kVipWedges) : Pick(call, kGoldenWedges);
    int64_t multi = isVip ? Pick(call, kVipMultipliers) : 1;
    int64_t levelBonus = kLevelCoins * player.level;
    int64_t friendBonus = kFriendCoins * std::clamp<int64_t>(call.Int("fc"), 0, kMostFriends);
    int64_t percent = kStatusPercent[std::clamp(player.vipLevel, 1, 8) - 1];
    int64_t subtotal = coins * multi + levelBonus + friendBonus;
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

Json Spins(Call& call, int64_t count, bool isVip) {
    Json spins = Json::Array();
    for (int64_t i = 0; i < count; i++)
        spins.Push(Spin(call, isVip));
    return Success().Set("msg", "SUCCESS").Set("ufblist", std::move(spins));
}

bool IsVipWheel(const Call& call) {
    return call.Int("vw") == kVipWheel;
}

// Won elsewhere, for either wheel, or the golden one's of the day.
Json SpinForFree(Call& call) {
    if (call.Int("cc") == kBonusSpin) {
        if (!UseWonPlay(call, kWonSpin)) return Refusal();
    } else {
        if (IsVipWheel(call) || !IsDueToday(call, kFreeSpin)) return Refusal();
        MarkTaken(call, kFreeSpin);
    }
    return Spins(call, 1, IsVipWheel(call));
}

// Bought spins have no serial. Asked for again, because the answer was lost, they are the same and pay
// nothing.
Json SpinAsBought(Call& call, const std::string& purchase) {
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, purchase);
    if (const Json* answer = kept.Find("answer")) return *answer;
    if (kept["spins"].AsInt() == 0) return Refusal();
    Json answer = Spins(call, kept["spins"].AsInt(), IsVipWheel(call));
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

void GiveBoughtSpins(const Call& call, const std::string& orderNumber, int count) {
    call.world.players.SaveState(*call.player, WheelOrder(orderNumber), Json::Object().Set("spins", count));
}

std::span<const Operation> WheelOperations() {
    return kWheelsOperations;
}
