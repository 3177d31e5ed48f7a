#include <algorithm>
#include <array>

#include "base/byte_util.h"
#include "daily.h"
#include "operations/spins.h"
#include "regulars.h"
#include "rules/game_codes.h"
#include "server_world.h"

// What players see of each other: big wins, congratulations, notices for everybody.

namespace {

constexpr size_t kMostRows = 30;
constexpr size_t kLongestNotice = 200;
constexpr int kBigwin = 0, kRichest = 2;  // kinds of news; between them the leading player
constexpr int64_t kThanks = 1'000;        // coins for the first congratulation of a row

// A list whose rows are numbered on; the oldest fall out.
int64_t Append(Call& call, const Player& owner, std::string_view list, std::string_view numberKey, Json row) {
    Json kept = call.world.players.LoadState(owner, list), rows = Json::Array();
    int64_t number = kept["last"].AsInt() + 1;
    const Json::List& old = kept["rows"].Items();
    for (size_t i = old.size() < kMostRows ? 0 : 1; i < old.size(); i++)
        rows.Push(old[i]);
    rows.Push(row.Set(numberKey, number));
    call.world.players.SaveState(owner, list, Json::Object().Set("last", number).Set("rows", rows));
    return number;
}

Json ListNewer(const Json& kept, std::string_view numberKey, int64_t last) {
    Json rows = Json::Array();
    for (const Json& row : kept["rows"].Items())
        if (row[numberKey].AsInt() > last) rows.Push(row);
    return rows;
}

// Outside scripts the house's regulars win now and then, so that there is always something to congratulate.
// The game shows each for six seconds, beside the reels of who plays.
constexpr double kNewsPause = 75, kNewsPauseInGame = 180;  // seconds

bool IsPlaying(const Call& call) {
    return call.Int("bt") == 0;
}

// Who leads the boards is told once a day, as the richest and as the top player. All else are big wins.
int FindNewsKind(Call& call, const Json& told) {
    const int kind = int(call.world.random() % 6);
    const bool isNew = told[std::to_string(kind)].AsInt() != DayNumber(call);
    return kind <= kRichest && isNew ? kind : kBigwin;
}

void AddNews(Call& call) {
    Json kept = call.world.players.LoadState(kEverybody, "news");
    const double pause = IsPlaying(call) ? kNewsPauseInGame : kNewsPause;
    if (!HasPresents(call) || SecondsSince(call, kept["at"]) < pause) return;
    const int kind = FindNewsKind(call, kept);
    if (kind != kBigwin) kept.Set(std::to_string(kind), DayNumber(call));
    call.world.players.SaveState(kEverybody, "news", kept.Set("at", call.now.Ticks()));
    const int64_t who = kind == kBigwin ? int64_t(call.world.random() % kRegularCount) : 0;
    auto regular = FindRegular(kFirstRegular + who);
    if (!regular || (kind != kBigwin && call.player->credit > regular->credit)) return;
    const auto& titles = call.world.Titles();
    int64_t bet = 10'000 * int64_t(1 + call.world.random() % 50);
    Append(call, kEverybody, "bigwins", "bid",
           Json::Object()
               .Set("userId", regular->id)
               .Set("name", CByteUtil::ToBase64UTF8(regular->name))
               .Set("gc", titles[call.world.random() % titles.size()]->GameCode())
               .Set("tb", bet)
               .Set("tw", kind == kRichest ? regular->credit : bet * int64_t(25 + call.world.random() % 300))
               .Set("tp", kind));
}

// They also congratulate.
void LetRegularsCongratulate(Call& call) {
    if (!HasPresents(call)) return;
    for (int64_t i = 0; i < 3; i++)
        if (auto regular = FindRegular(kFirstRegular + int64_t(call.world.random() % kRegularCount)))
            Append(call, *call.player, "congratulations", "number", Json::Object().Set("uId", regular->id));
}

Json AddBigwin(Call& call) {
    LetRegularsCongratulate(call);
    Append(call, kEverybody, "bigwins", "bid",
           Json::Object()
               .Set("userId", call.player->id)
               .Set("name", CByteUtil::ToBase64UTF8(call.player->name))
               .Set("gc", call.Int("gc"))
               .Set("tb", call.Int("tb"))
               .Set("tw", call.Int("tw"))
               .Set("tp", kBigwin));
    return Success();
}

// Who has just come gets the newest row alone, and only if he hasn't seen it before his last game. At the
// video poker the banner would lie over cards and buttons, so nothing is told there.
Json ListNews(Call& call, const Json& kept) {
    constexpr std::string_view kSeen = "newsseen";
    const int64_t newest = kept["last"].AsInt(), asked = call.Int("bid", -1);
    if (IsPlaying(call) && FindGame(call.world.database, *call.player) == kVideoPokerCode)
        return Json::Array();
    const int64_t seen = call.world.players.LoadState(*call.player, kSeen)["last"].AsInt();
    Json rows = ListNewer(kept, "bid", asked < 0 ? std::max(newest - 1, seen) : asked);
    if (rows.Size() > 0)
        call.world.players.SaveState(*call.player, kSeen, Json::Object().Set("last", newest));
    return rows;
}

Json GetBigwins(Call& call) {
    AddNews(call);
    const Json kept = call.world.players.LoadState(kEverybody, "bigwins");
    Json notices = call.world.players.LoadState(kEverybody, "notices");
    return Success()
        .Set("bigwinId", kept["last"].AsInt())
        .Set("ntcSerial", notices["last"].AsInt())
        .Set("listBigwin", ListNews(call, kept));
}

int64_t Thank(Call& call, int64_t row) {
    Json kept = call.world.players.LoadState(*call.player, "thanks");
    if (kept["last"].AsInt() >= row) return 0;
    call.world.players.SaveState(*call.player, "thanks", Json::Object().Set("last", row));
    call.player->credit += kThanks;
    return kThanks;
}

Json Congratulate(Call& call) {
    Json bigwins = call.world.players.LoadState(kEverybody, "bigwins");
    for (const Json& row : bigwins["rows"].Items()) {
        if (row["bid"].AsInt() != call.Int("bid")) continue;
        if (auto winner = call.world.players.FindById(row["userId"].AsText()))
            Append(call, *winner, "congratulations", "number",
                   Json::Object().Set("uId", call.player->id).Set("bid", row["bid"]));
        return Success().Set("rw", Thank(call, row["bid"].AsInt()));
    }
    return Refusal();
}

// A new player's game asks at once, and is greeted.
void GreetNewcomer(Call& call) {
    if (!HasPresents(call) || !call.world.players.LoadState(*call.player, "greeted").IsNull()) return;
    call.world.players.SaveState(*call.player, "greeted", Json::Object());
    LetRegularsCongratulate(call);
}

Json TakeCongratulations(Call& call) {
    GreetNewcomer(call);
    Json kept = call.world.players.LoadState(*call.player, "congratulations");
    call.world.players.SaveState(*call.player, "congratulations", Json::Object());
    return Success().Set("listResult", ListNewer(kept, "number", 0));
}

// A game that has just started knows none, and isn't told again what its player has read before.
Json GetNotices(Call& call) {
    constexpr std::string_view kSeen = "noticesseen";
    Json kept = call.world.players.LoadState(kEverybody, "notices");
    const int64_t newest = kept["last"].AsInt(), known = call.Int("ns");
    const int64_t seen = call.world.players.LoadState(*call.player, kSeen)["last"].AsInt(newest - 1);
    call.world.players.SaveState(*call.player, kSeen, Json::Object().Set("last", newest));
    return Success()
        .Set("serial", newest)
        .Set("notices", ListNewer(kept, "serial", known > 0 ? known : seen));
}

Json AddNotice(Call& call) {
    std::string text = call.Text("msg");
    if (text.empty() || text.size() > kLongestNotice) return Refusal();
    Append(call, kEverybody, "notices", "serial", Json::Object().Set("ntp", 0).Set("desc", text));
    return Success();
}

constexpr std::array kFeedOperations = {
    Operation{"bw/bw.do", Caller::Player, AddBigwin},
    Operation{"bw/bwl.do", Caller::Player, GetBigwins},
    Operation{"bw/cg.do", Caller::Player, Congratulate},
    Operation{"bw/cgl.do", Caller::Player, TakeCongratulations},
    Operation{"bw/lnt.do", Caller::Player, GetNotices},
    Operation{"bw/lntc.do", Caller::Player, AddNotice},
};

}  // namespace

std::span<const Operation> FeedOperations() {
    return kFeedOperations;
}
