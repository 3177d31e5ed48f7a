#include "operations/weekly_reel.h"

#include <algorithm>
#include <array>
#include <span>

#include "base/format.h"
#include "daily.h"
#include "server_world.h"

// The weekly reel. In every other week it is the check-in, until its five days are done: four of coins, and
// one that multiplies their sum. One that was begun goes on into the next week.

namespace {

constexpr std::string_view kReel = "weeklyreel";
constexpr int kCalendar = 0, kWeek = 1, kDoubleWeek = 2;  // which always doubles
constexpr int kKinds[] = {kCalendar, kWeek, kCalendar, kDoubleWeek};
constexpr int64_t kCoinStep = 100'000;  // the game names the amounts, so only their chances can differ
constexpr size_t kReelDays = 5;
constexpr int kCoinChances[] = {45, 25, 12, 7, 4, 2, 2, 1, 1, 1},
              kTimesChances[] = {70, 20, 6, 3, 1};  // percent

int64_t DrawSymbol(const Call& call, std::span<const int> chances) {
    int left = int(call.world.random() % 100);
    return std::ranges::find_if(chances, [&](int chance) { return (left -= chance) < 0; }) - chances.begin();
}

// A script says which kind it wants.
Json LoadWeek(Call& call) {
    const int64_t week = DayNumber(call) / 7;
    Json kept = call.world.players.LoadState(*call.player, kReel);
    const size_t done = kept["symbols"].Size();
    if (kept["week"].AsInt() == week || (done > 0 && done < kReelDays)) return kept;
    int64_t kind = call.world.HasControl() ? kept["wanted"].AsInt() : kKinds[week % 4];
    return Json::Object()
        .Set("week", week)
        .Set("kind", kind)
        .Set("wanted", kept["wanted"].AsInt())
        .Set("symbols", Json::Array());
}

void AddDays(Json& answer, const Json& symbols, size_t today) {
    answer.Set("cd", int64_t(today));
    for (size_t i = 0; i < symbols.Size(); i++)
        answer.Set(Format("w{0}", i + 1), symbols.At(i));
}

// The reel that the game was told of can still be spun when its week has ended meanwhile.
Json SpinReel(Call& call, int kind) {
    Json week = call.world.players.LoadState(*call.player, kReel), symbols = week["symbols"];
    const size_t day = symbols.Size();
    if (week["kind"].AsInt() != kind || day >= kReelDays || call.Int("sd", -1) != int64_t(day))
        return Refusal();
    if (!IsCheckInDue(call)) return Refusal();
    MarkTaken(call, kCheckIn);

    const bool isLast = day == kReelDays - 1;
    const int64_t symbol = !isLast               ? DrawSymbol(call, kCoinChances)
                           : kind == kDoubleWeek ? 0
                                                 : DrawSymbol(call, kTimesChances);
    int64_t coins = kCoinStep * (symbol + 1);
    if (isLast) {
        coins = 0;
        for (const Json& earlier : symbols.Items())
            coins += kCoinStep * (earlier.AsInt() + 1) * (2 * symbol + 2);
    }
    call.player->credit += coins;
    symbols.Push(symbol);
    call.world.players.SaveState(*call.player, kReel, week.Set("symbols", symbols));
    Json answer = Success().Set("rw", coins);
    AddDays(answer, symbols, day);
    return answer;
}

constexpr std::array kWeeklyReelOperations = {
    Operation{"lobby/quorrinc.do", Caller::Player,
              [](Call& call) { return PlayOnce(call, [](Call& play) { return SpinReel(play, kWeek); }); }},
    Operation{
        "lobby/tquorrinc.do", Caller::Player,
        [](Call& call) { return PlayOnce(call, [](Call& play) { return SpinReel(play, kDoubleWeek); }); }},
};

}  // namespace

bool IsCheckInDue(const Call& call) {
    Players& players = call.world.players;
    const bool isWanted = players.LoadState(*call.player, kReel)["wanted"].AsInt() != kCalendar;
    return isWanted ? players.LoadState(*call.player, kCheckIn)["day"].AsInt() != DayNumber(call)
                    : IsDueToday(call, kCheckIn);
}

void AddCheckInKind(Call& call, Json& answer) {
    const Json week = LoadWeek(call), symbols = week["symbols"];
    call.world.players.SaveState(*call.player, kReel, week);
    const bool isDue = IsCheckInDue(call);
    // Once its days are done, the calendar goes on.
    const bool isOver = symbols.Size() == kReelDays && isDue;
    answer.Set("ct", isOver ? kCalendar : week["kind"].AsInt());
    AddDays(answer, symbols, symbols.Size() - (isDue || symbols.Size() == 0 ? 0 : 1));
}

std::span<const Operation> WeeklyReelOperations() {
    return kWeeklyReelOperations;
}
