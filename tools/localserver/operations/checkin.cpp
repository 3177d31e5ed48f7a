#include <array>

#include "base/format.h"
#include "daily.h"
#include "economy.h"
#include "levels.h"
#include "operations/weekly_reel.h"
#include "operations/wheels.h"
#include "server_world.h"

// What lobby and lounge ask for when a player arrives.

namespace {

// The check-in calendar: four weeks of coins, with rubies in the middle of each and the golden wheel at its
// end. Once the day's check-in is done, the gate to the casino stands open.
constexpr std::string_view kCheckIns = "checkins";
constexpr int64_t kFirstDay = 53, kDays = 28;
constexpr int kCoins = 1, kRubies = 3, kWheel = 50;

Json CheckCheckIn(Call& call) {
    Json answer = Success().Set("chkToday", IsCheckInDue(call) ? 0 : 1);
    AddCheckInKind(call, answer);
    return answer;
}

Json ClaimCheckIn(Call& call) {
    if (!IsCheckInDue(call)) return Refusal();
    MarkTaken(call, kCheckIn);
    int64_t day = call.world.players.LoadState(*call.player, kCheckIns)["count"].AsInt() % kDays;
    call.world.players.SaveState(*call.player, kCheckIns, Json::Object().Set("count", day + 1));
    int kind = day % 7 == 3 ? kRubies : day % 7 == 6 ? kWheel : kCoins;
    int64_t count = kind == kCoins ? Grown(kCheckInCoins * (day + 1), call.player->level) : 1;
    if (kind == kCoins) call.player->credit += count;
    if (kind == kRubies) call.player->rubies += count;
    if (kind == kWheel) GiveWheelSpin(call);
    return Success().Set(
        "userDailyinfo",
        Json::Object().Set("fb_idx", kFirstDay + day).Set("fb_type", kind).Set("fb_count", count));
}

// Coins for the levels reached since the last time.
Json ClaimLevelReward(Call& call) {
    Player& player = *call.player;
    Json claimed = call.world.players.LoadState(player, "levelreward");
    int64_t coins = 0;
    for (int64_t level = claimed["level"].AsInt(1) + 1; level <= player.level; level++)
        coins += LevelReward(int(level));
    player.credit += coins;
    call.world.players.SaveState(player, "levelreward", Json::Object().Set("level", player.level));
    return Success().Set("lc", coins);
}

Json ClaimCheckInOnce(Call& call) {
    return AnswerOnce(call, Format("checkin.{0}", DayNumber(call)), ClaimCheckIn);
}

constexpr std::array kCheckinOperations = {
    Operation{"lobby/chkint.do", Caller::Player, CheckCheckIn},
    Operation{"lobby/chkdaily.do", Caller::Player, ClaimCheckInOnce},
    Operation{"prom/lvc.do", Caller::Player, ClaimLevelReward},
};

}  // namespace

std::span<const Operation> LobbyOperations() {
    return kCheckinOperations;
}
