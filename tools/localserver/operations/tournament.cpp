#include <algorithm>
#include <array>
#include <climits>

#include "base/format.h"
#include "daily.h"
#include "regulars.h"
#include "server_world.h"

// Slot tournaments: five minutes of play and five of rest, round the clock. The house's regulars always take
// part.

namespace {

constexpr std::string_view kWins = "tournament";
constexpr int64_t kLength = 300;             // seconds, of the game as of the rest
constexpr int64_t kUnwantedRest = 3599;      // longer than a script, whose panel would else run down in vain
constexpr int64_t kShares[] = {70, 20, 10};  // percent
// Points a second of the last of the regulars, and what each next one has more. A player gets about 170 when
// his luck is fair.
constexpr int64_t kSlowest = 16, kApart = 22;

// The total prize is the player's own, by his level. The game shows each share in its short form, so they are
// whole thousands below a million, and whole millions above.
struct Pot {
    int belowLevel;
    int64_t coins;
};
constexpr Pot kPots[] = {{15, 200'000},     {30, 500'000},     {60, 1'000'000},
                         {100, 10'000'000}, {150, 20'000'000}, {INT_MAX, 50'000'000}};

// The pot that he was told with his score (`mine`) stays, though he may have risen since.
int64_t FindPot(const Player& player, const Json& mine) {
    if (const Json* told = mine.Find("pot")) return told->AsInt();
    return std::ranges::find_if(kPots, [&](const Pot& pot) { return player.level < pot.belowLevel; })->coins;
}

constexpr int kIdle = 0, kRunning = 1, kNotYet = 2, kOver = -2;

struct Round {
    int64_t id;
    int64_t passed;  // seconds since it began
    int64_t length;
    bool IsRunning() const { return passed < length; }
    int64_t Left() const { return IsRunning() ? length - passed : 2 * length - passed; }
};

// Scripts have none until they ask for one, which then begins with the next question for it.
Round FindRound(Call& call) {
    int64_t now = call.now.Ticks() / DateTime::kTicksPerSecond, length = kLength, begin = 0;
    if (call.world.HasControl()) {
        TournamentWish& wish = call.world.steering.tournament;
        if (wish.seconds == 0) return {0, kUnwantedRest, kUnwantedRest};
        if (wish.begin == 0) wish.begin = now;
        length = wish.seconds;
        begin = wish.begin;
    }
    return {(now - begin) / (2 * length) + 1, (now - begin) % (2 * length), length};
}

struct Contestant {
    std::string id, name;
    int64_t gameKey, score, spins;
};

// A tournament that is over is still answered for, since a prize may be claimed late.
std::optional<Round> FindEnded(Call& call) {
    const Round now = FindRound(call);
    const int64_t id = call.Int("tid");
    if (id < 1 || id > now.id || (id == now.id && now.IsRunning())) return std::nullopt;
    return Round{id, now.length, now.length};
}

std::string NameOf(const Round& round) {
    return Format("tournament.{0}", round.id);
}

// What the player has reached in this round.
Json LoadMine(Call& call, const Round& round) {
    return call.world.players.LoadState(*call.player, NameOf(round));
}

int64_t CountWins(Call& call) {
    return call.world.players.LoadState(*call.player, kWins)["wins"].AsInt();
}

// The best first.
std::vector<Contestant> ListContestants(Call& call, const Round& round, const Json& mine) {
    std::vector<Contestant> all;
    int64_t seconds = std::min(round.passed, round.length);
    for (int64_t i = 0; auto regular = FindRegular(kFirstRegular + i); i++)
        all.push_back({regular->id, regular->name, regular->gameKey,
                       (kSlowest + kApart * (i * 7 % 10)) * seconds, seconds / 4});
    if (int64_t score = mine["score"].AsInt(); score > 0)
        all.push_back(
            {call.player->id, call.player->name, call.player->gameKey, score, mine["spins"].AsInt()});
    std::ranges::stable_sort(all, std::greater(), &Contestant::score);
    return all;
}

int64_t FindPlace(const std::vector<Contestant>& all, const Player& player) {
    auto found = std::ranges::find(all, player.gameKey, &Contestant::gameKey);
    return found == all.end() ? 0 : found - all.begin() + 1;
}

// How it stands. The first three travel as texts.
Json Describe(Call& call, const Round& round, const Json& mine, const char* listName) {
    std::vector<Contestant> all = ListContestants(call, round, mine);
    Json rankers = Json::Array(), answer = Success();
    for (size_t i = 0; i < all.size(); i++) {
        const Contestant& row = all[i];
        int64_t place = int64_t(i) + 1;
        rankers.Push(Json::Object()
                         .Set("userId", row.id)
                         .Set("userName", row.name)
                         .Set("tId", round.id)
                         .Set("score", row.score)
                         .Set("gameKey", row.gameKey)
                         .Set("ranking", place)
                         .Set("tmspin", row.spins));
        if (i < std::size(kShares))
            answer.Set("tm" + std::to_string(place), Json::Object()
                                                         .Set("id", row.id)
                                                         .Set("nm", row.name)
                                                         .Set("tid", round.id)
                                                         .Set("sc", row.score)
                                                         .Set("gk", row.gameKey)
                                                         .Set("rk", place)
                                                         .Set("sp", row.spins)
                                                         .Dump());
    }
    return answer.Set("tmtm", round.Left())
        .Set("tmr", FindPot(*call.player, mine))
        .Set("pc", all.size())
        .Set(listName, rankers);
}

Json Check(Call& call) {
    return Refusal(FindRound(call).IsRunning() ? kRunning : kIdle);
}

Json GetInfo(Call& call) {
    Round round = FindRound(call);
    Json mine = LoadMine(call, round);
    return Describe(call, round, mine, "rankers")
        .Set("tmid", round.id)
        .Set("tmst", int(round.IsRunning()))
        .Set("totalWinCount", CountWins(call))
        .Set("myInfo", Json::Object()
                           .Set("tmid", round.id)
                           .Set("tmscore", mine["score"].AsInt())
                           .Set("tmspin", mine["spins"].AsInt()));
}

// Without a bet it is only a question for news.
Json AddScore(Call& call) {
    Round round = FindRound(call);
    if (!round.IsRunning()) return Refusal(kOver);
    Json mine = LoadMine(call, round);
    int64_t score = call.Int("tb") > 0 ? std::max<int64_t>(call.Int("sc"), 0) : 0;
    if (score > kMostOfAnything) return Refusal();
    if (score > 0) {
        mine = Json::Object()
                   .Set("score", mine["score"].AsInt() + score)
                   .Set("spins", call.Int("sp"))
                   .Set("pot", FindPot(*call.player, mine));
        call.world.players.SaveState(*call.player, NameOf(round), mine);
    }
    return Describe(call, round, mine, "rankersUp").Set("addScore", score);
}

Json GetResult(Call& call) {
    const std::optional<Round> round = FindEnded(call);
    if (!round) return Refusal(kNotYet);
    const Round now = FindRound(call);
    const Json mine = LoadMine(call, *round);
    return Success()
        .Set("tmid", round->id)
        .Set("tmtm", now.IsRunning() ? 0 : now.Left())
        .Set("myRanking", FindPlace(ListContestants(call, *round, mine), *call.player))
        .Set("myScore", mine["score"].AsInt());
}

Json PayPrize(Call& call) {
    const std::optional<Round> round = FindEnded(call);
    if (!round) return Refusal();
    const Json mine = LoadMine(call, *round);
    const int64_t place = FindPlace(ListContestants(call, *round, mine), *call.player);
    if (place < 1 || place > std::ssize(kShares)) return Refusal();
    const int64_t coins = FindPot(*call.player, mine) * kShares[place - 1] / 100;
    call.player->credit += coins;
    if (place == 1)
        call.world.players.SaveState(*call.player, kWins, Json::Object().Set("wins", CountWins(call) + 1));
    return Success().Set("rw", coins);
}

Json GivePrize(Call& call) {
    return AnswerOnce(call, Format("tournamentprize.{0}", call.Int("tid")), PayPrize);
}

constexpr std::array kTournamentOperations = {
    Operation{"tm/tmc.do", Caller::Player, Check},      Operation{"tm/tminfo.do", Caller::Player, GetInfo},
    Operation{"tm/tmsc.do", Caller::Player, AddScore},  Operation{"tm/tmfr.do", Caller::Player, GetResult},
    Operation{"tm/tmrw.do", Caller::Player, GivePrize},
};

}  // namespace

std::span<const Operation> TournamentOperations() {
    return kTournamentOperations;
}
