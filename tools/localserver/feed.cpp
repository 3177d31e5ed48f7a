/*
 * Keeps three short lists as saved states, each with its rows and the last number given: big wins
 * and notices belong to kEverybody, congratulations to a single winner. Append numbers the rows
 * and ListNewer picks those above a given number, so a client that names the last one it has seen
 * gets only what is new. Congratulate ties two lists together: it looks up a big win by number and
 * writes to that winner's list, which TakeCongratulations hands out and empties.
 */
#include <array>

#include "base/byte_util.h"
#include "world.h"

// What players see of each other: big wins, congratulations, notices for everybody.

namespace {

constexpr size_t kMostRows = 30;
constexpr size_t kLongestNotice = 200;

// A list whose rows are numbered on; the oldest fall out.
int64_t Append(Call& call, const Player& owner, std::string_view list, std::string_view numberKey, Json row) {
    Json kept = call.world.players.LoadState(owner, list), rows = Json::Array();
    int64_t number = kept["last"].AsInt() + 1;
    const Json::List& old = kept["rows"].Items();
    // With 30 rows kept, the copy skips the first, and the new row makes it 30 again.
    for (size_t i = old.size() < kMostRows ? 0 : 1; i < old.size(); i++)
        rows.Push(old[i]);
    rows.Push(row.Set(numberKey, number));
    // The last number is saved beside the rows, so numbering goes on whichever rows have fallen
    // out.
    call.world.players.SaveState(owner, list, Json::Object().Set("last", number).Set("rows", rows));
    return number;
}

Json ListNewer(const Json& kept, std::string_view numberKey, int64_t last) {
    Json rows = Json::Array();
    for (const Json& row : kept["rows"].Items())
        if (row[numberKey].AsInt() > last) rows.Push(row);
    return rows;
}

Json AddBigwin(Call& call) {
    Append(call, kEverybody, "bigwins", "bid",
           Json::Object()
               .Set("userId", call.player->id)
               .Set("name", CByteUtil::ToBase64UTF8(call.player->name))
               .Set("gc", call.Int("gc"))
               .Set("tb", call.Int("tb"))
               .Set("tw", call.Int("tw"))
               .Set("tp", 0));
    return Success();
}

Json GetBigwins(Call& call) {
    Json kept = call.world.players.LoadState(kEverybody, "bigwins");
    Json notices = call.world.players.LoadState(kEverybody, "notices");
    // A client that sends no "bid" gets all the rows kept. "ntcSerial" tells it whether there are
    // notices it hasn't fetched.
    return Success()
        .Set("bigwinId", kept["last"].AsInt())
        .Set("ntcSerial", notices["last"].AsInt())
        .Set("listBigwin", ListNewer(kept, "bid", call.Int("bid", -1)));
}

Json Congratulate(Call& call) {
    Json bigwins = call.world.players.LoadState(kEverybody, "bigwins");
    for (const Json& row : bigwins["rows"].Items()) {
        // A win that has fallen out of the list ends in the refusal below. One whose winner can't
        // be found still succeeds, but nothing is written.
        if (row["bid"].AsInt() != call.Int("bid")) continue;
        if (auto winner = call.world.players.FindById(row["userId"].AsText()))
            Append(call, *winner, "congratulations", "number",
                   Json::Object().Set("uId", call.player->id).Set("bid", row["bid"]));
        return Success().Set("rw", 0);
    }
    return Refusal();
}

Json TakeCongratulations(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, "congratulations");
    // This drops the last number too, so numbering starts over. That does no harm here, as the
    // whole list is handed out each time.
    call.world.players.SaveState(*call.player, "congratulations", Json::Object());
    return Success().Set("listResult", ListNewer(kept, "number", 0));
}

Json GetNotices(Call& call) {
    Json kept = call.world.players.LoadState(kEverybody, "notices");
    return Success()
        .Set("serial", kept["last"].AsInt())
        .Set("notices", ListNewer(kept, "serial", call.Int("ns")));
}

Json AddNotice(Call& call) {
    std::string text = call.Text("msg");
    // The limit counts bytes, so text outside ASCII reaches it with fewer characters.
    if (text.empty() || text.size() > kLongestNotice) return Refusal();
    Append(call, kEverybody, "notices", "serial", Json::Object().Set("ntp", 0).Set("desc", text));
    return Success();
}

constexpr std::array kOperations = {
    Operation{"bw/bw.do", Caller::Player, AddBigwin},
    Operation{"bw/bwl.do", Caller::Player, GetBigwins},
    Operation{"bw/cg.do", Caller::Player, Congratulate},
    Operation{"bw/cgl.do", Caller::Player, TakeCongratulations},
    Operation{"bw/lnt.do", Caller::Player, GetNotices},
    Operation{"bw/lntc.do", Caller::Player, AddNotice},
};

}  // namespace

std::span<const Operation> FeedOperations() {
    return kOperations;
}
