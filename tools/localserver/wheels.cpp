/*
 * Answers the requests for wheel spins and pays their coins straight into the player's credit. A
 * free spin rests on the daily mark or on a won spin that GiveWheelSpin has saved. VIP spins are
 * bought first: PayWithRubies saves their number, and SpinWheel later turns them all in one
 * request. Each of these rights is used up before Spin pays.
 */
#include "wheels.h"

#include <algorithm>
#include <array>
#include <iterator>

#include "daily.h"
#include "world.h"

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
constexpr int64_t kVipWheel = 1, kBonusSpin = 2, kVipWheelPayment = 8;
constexpr int64_t kLevelCoins = 1'000, kFriendCoins = 500, kMostFriends = 100, kStatusPercent = 5;

// The length comes from the array's type, so the index stays inside it. A value's chance is how
// often it is listed: of the 16 multipliers 10 stands there once, 5 three times and 2 four times.
template <size_t N>
int64_t Pick(Call& call, const int64_t (&list)[N]) {
    return list[call.world.random() % N];
}

Json TestFreeSpin(Call& call) {
    if (!IsDueToday(call, kFreeSpin)) return Refusal();
    return Success().Set("msg", "SUCCESS").Set("sr", IssueSerial(call));
}

// Unlike TestFreeSpin, this gives a serial without asking whether the daily spin is due.
Json GetSerial(Call& call) {
    return Success().Set("sr", IssueSerial(call));
}

// One spin, paid at once.
Json Spin(Call& call, bool isVip) {
    Player& player = *call.player;
    int64_t coins = isVip ? Pick(call, kVipWedges) : Pick(call, kGoldenWedges);
    int64_t multi = isVip ? Pick(call, kVipMultipliers) : 1;
    int64_t levelBonus = kLevelCoins * player.level;
    // The number of friends comes from the request, so it is held between 0 and 100 and brings at
    // most 50,000 coins.
    int64_t friendBonus = kFriendCoins * std::clamp<int64_t>(call.Int("fc"), 0, kMostFriends);
    // Level 1 is the base and adds nothing; level 3 adds 10 percent.
    int64_t percent = kStatusPercent * (player.vipLevel - 1);
    int64_t subtotal = coins * multi + levelBonus + friendBonus;
    // The percentage covers the level and friend bonuses too. With 100,000 coins, level 10, four
    // friends and VIP level 3 the subtotal is 112,000 and the total 123,200. The division drops
    // fractions of a coin.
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

Json ShowSpins(Json spins) {
    return Success().Set("msg", "SUCCESS").Set("ufblist", std::move(spins));
}

Json SpinForFree(Call& call) {
    Players& players = call.world.players;
    if (call.Int("cc") == kBonusSpin) {
        if (players.LoadState(*call.player, kWonSpin)["is"].IsNull()) return Refusal();
        // The won spin is cleared before it is paid, and the daily mark stays untouched, so
        // today's free spin is not lost by it.
        players.SaveState(*call.player, kWonSpin, Json::Object());
    } else {
        if (!IsDueToday(call, kFreeSpin)) return Refusal();
        MarkTaken(call, kFreeSpin);
    }
    return ShowSpins(Json::Array().Push(Spin(call, false)));
}

Json SpinWheel(Call& call) {
    if (call.Int("vw") != kVipWheel) return PlayOnce(call, SpinForFree);
    Players& players = call.world.players;
    int64_t paid = players.LoadState(*call.player, kPaidSpins)["spins"].AsInt();
    if (paid == 0) return Refusal();
    // Emptied before the loop, so one purchase isn't turned again by a later request.
    players.SaveState(*call.player, kPaidSpins, Json::Object());
    Json spins = Json::Array();
    for (int64_t i = 0; i < paid; i++)
        spins.Push(Spin(call, true));
    return ShowSpins(std::move(spins));
}

Json PayWithRubies(Call& call) {
    // The offer is found by its price, not by its item code: 100 rubies buy four spins, and a
    // price that isn't listed is refused.
    auto offer = std::ranges::find(kVipOffers, call.Int("rc"), &VipOffer::rubies);
    if (call.Int("st") != kVipWheelPayment || offer == std::end(kVipOffers)) return Refusal();
    // Checked before anything is taken, so the rubies can't fall below zero.
    if (call.player->rubies < offer->rubies) return Refusal();
    call.player->rubies -= offer->rubies;
    call.world.players.SaveState(*call.player, kPaidSpins, Json::Object().Set("spins", offer->spins));
    return Success().Set("rc", offer->rubies);
}

constexpr std::array kOperations = {
    Operation{"lobby/ufrco.do", Caller::Player, TestFreeSpin},
    Operation{"lobby/wsr.do", Caller::Player, GetSerial},
    Operation{"lobby/ufrcor.do", Caller::Player, SpinWheel},
    Operation{"sl/spdr.do", Caller::Player, [](Call& call) { return PlayOnce(call, PayWithRubies); }},
};

}  // namespace

// Saves a flag and not a count, which SpinForFree looks for when the request's `cc` is kBonusSpin.
void GiveWheelSpin(const Call& call) {
    call.world.players.SaveState(*call.player, kWonSpin, Json::Object().Set("is", true));
}

std::span<const Operation> WheelOperations() {
    return kOperations;
}
