#include <array>

#include "levels.h"
#include "world.h"

// What lobby and lounge ask for when a player arrives.

namespace {

// Today's check-in is done, so the gate to the casino stands open.
Json CheckCheckIn(Call&) {
    return Success().Set("chkToday", 1).Set("ct", 0);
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

constexpr std::array kOperations = {
    Operation{"lobby/chkint.do", Caller::Player, CheckCheckIn},
    Operation{"prom/lvc.do", Caller::Player, ClaimLevelReward},
};

}  // namespace

std::span<const Operation> LobbyOperations() {
    return kOperations;
}
