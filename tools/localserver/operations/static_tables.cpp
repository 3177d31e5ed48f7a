#include <array>

#include "daily.h"
#include "levels.h"
#include "rules/game_codes.h"
#include "server_world.h"

// What is the same for every player: versions, the static tables and the server's clock.

namespace {

constexpr int kClientRow = 100000;  // marks a row of the app itself among those of the bundles

// The game knows its bundles' versions; only the client's own row stands here. A client that is too old is
// told to update, and in its row the year says whether it must.
Json GetVersions(Call& call) {
    const ClientVersion& client = call.world.steering.clientVersion;
    Json row = Json::Object()
                   .Set("name", "android")
                   .Set("mver", kClientRow)
                   .Set("ver", std::to_string(client.number))
                   .Set("year", client.forced ? "1" : "0")
                   .Set("month", "0")
                   .Set("day", "0");
    return Success().Set("versionList", Json::Array().Push(row));
}

Json ListLevels() {
    Json levels = Json::Array();
    for (int level = 1; level <= kTopLevel; level++)
        levels.Push(Json::Object()
                        .Set("idx", level)
                        .Set("ulevel", level)
                        .Set("add_exp", LevelStart(level + 1) - LevelStart(level))
                        .Set("total_exp", LevelStart(level))
                        .Set("reward_count1", LevelReward(level)));
    return levels;
}

Json ListGames(const ServerWorld& world) {
    Json games = Json::Array();
    for (auto& title : world.Titles())
        games.Push(Json::Object()
                       .Set("idx", title->GameCode())
                       .Set("gamecode", title->GameCode())
                       .Set("gamename", title->Name())
                       .Set("gamestatus", 1)
                       .Set("reelcount", title->ReelSets()));
    games.Push(Json::Object()
                   .Set("idx", kVideoPokerCode)
                   .Set("gamecode", kVideoPokerCode)
                   .Set("gamename", "tensorbetter")
                   .Set("gamestatus", 1));
    return games;
}

Json GetStaticTables(Call& call) {
    return Success()
        .Set("struct_vip", Json::Array())
        .Set("struct_level", ListLevels())
        .Set("struct_gameunlock", Json::Array())
        .Set("struct_game", ListGames(call.world));
}

// The missions' serial changes with the day.
Json GetServerTime(Call& call) {
    return Success().Set("currentTime", call.date.Text()).Set("ms", DayNumber(call));
}

constexpr std::array kStaticTablesOperations = {
    Operation{"struct/mver.do", Caller::Player, GetVersions},
    Operation{"lobby/gsd.do", Caller::Anyone, GetStaticTables},
    Operation{"lumoplay/cdt.do", Caller::Anyone, GetServerTime},
};

}  // namespace

std::span<const Operation> TableOperations() {
    return kStaticTablesOperations;
}
