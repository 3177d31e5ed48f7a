#include <algorithm>
#include <array>

#include "levels.h"
#include "server_world.h"

// Blackjack is dealt and judged by the game. The server takes the stakes, and pays what a deal returned as
// far as its stakes can win it.

namespace {

constexpr std::string_view kState = "blackjack";  // what the deal that runs has staked, and the last report

// What is staked for a new deal, or added to the one that runs.
Json TakeStake(Call& call) {
    Player& player = *call.player;
    Json state = call.world.players.LoadState(player, kState);
    int64_t stake = call.Int("cd"), staked = call.Int("ng") == 1 ? 0 : state["staked"].AsInt();
    if (stake <= 0 || player.credit < stake || (staked == 0 && call.Int("ng") != 1)) return Refusal();
    player.credit -= stake;
    AddExperience(player, stake);
    call.world.players.SaveState(player, kState, Json::Object().Set("staked", staked + stake));
    Json answer = Success();
    DescribeLevel(player, answer);
    return answer;
}

// A report that comes again, because its answer was lost, gets the same answer and is paid once.
Json PayResult(Call& call) {
    Json state = call.world.players.LoadState(*call.player, kState);
    std::string report;
    for (const char* key : {"cd", "wc", "lc", "dc", "sc"})
        report += call.Text(key) + " ";
    int64_t staked = state["staked"].AsInt();
    if (staked == 0)
        return Success().Set("cd", state["report"].AsText() == report ? state["paid"].AsInt() : 0);

    int64_t most = staked * 5 / 2;  // every hand a blackjack
    int64_t paid = std::clamp<int64_t>(call.Int("cd"), 0, most);
    call.player->credit += paid;
    call.world.players.SaveState(*call.player, kState,
                                 Json::Object().Set("report", report).Set("paid", paid));
    return Success().Set("cd", paid);
}

constexpr std::array kBlackjackOperations = {
    Operation{"game/ac.do", Caller::Player, TakeStake},
    Operation{"game/bjr.do", Caller::Player, PayResult},
};

}  // namespace

std::span<const Operation> BlackjackOperations() {
    return kBlackjackOperations;
}
