/*
 * Keeps a player's achievements, medals and daily missions: it takes in the counts the game
 * reports, checks them against the goals and pays the rewards. A handler builds a Progress from
 * the saved state, changes it in memory and has to call Save, or the change is lost. Building one
 * for the current state may already start a new day, which copies the old one into a second state.
 * GetCatalogue fixes the player level that rewards are shown for, TakeReports raises the counts,
 * and the claims go through AnswerOnce.
 */
#include <algorithm>
#include <array>
#include <iterator>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/number_text.h"
#include "base/text.h"
#include "daily.h"
#include "economy.h"
#include "operations/progress.h"
#include "regulars.h"
#include "server_world.h"

// Achievements, medals and the day's missions. The game counts and reports; goals and rewards are kept here.

namespace {

constexpr int kCoinReward = 1, kMedals = 2;
constexpr int kLevels = 5;  // of an achievement
constexpr int kAllMissions = -1;
constexpr int64_t kAllMissionsCoins = 150'000;

constexpr int kVipTier = 7, kMedalCount = 10;  // reported as they stand; everything else adds up

// One row type for both tables. A mission fills in only the first goal and the others are 0, so it
// may only be asked about level 1.
struct Task {
    int code;
    const char* name;
    const char* desc;  // "-": here a short line may end
    std::array<int64_t, kLevels> goals;
    int reward;
    int64_t amount;  // of the first level; coins grow with the player's level too
};

// There are 150 medals in all.
constexpr Task kAchievements[] = {
    {1, "TOP SPIN", "Spin-{0} times", {100, 500, 2'500, 10'000, 50'000}, kMedals, 1},
    {2, "I'M STAYING", "Hours of-play: {0}", {1, 5, 25, 100, 500}, kMedals, 1},
    {3, "CHAMP", "Tournament-wins: {0}", {1, 5, 20, 50, 100}, kMedals, 2},
    {4, "LUCKY", "Win free spins-{0} times", {10, 50, 200, 500, 1'000}, kMedals, 1},
    {5, "BIG WIN", "Hit {0}-big wins", {5, 25, 100, 500, 2'000}, kMedals, 1},
    {6, "LUXURIST", "Purchases-made: {0}", {1, 3, 10, 25, 50}, kMedals, 2},
    {kVipTier, "M'LORD", "Reach the-{0} tier", {2, 3, 4, 5, 6}, kMedals, 2},
    {8, "WARRIOR", "Run out-of coins: {0}", {1, 3, 5, 10, 20}, kCoinReward, 50'000},
    {9,
     "COLLECTOR",
     "Win {0}-coins",
     {1'000'000, 10'000'000, 100'000'000, 1'000'000'000, 10'000'000'000},
     kCoinReward,
     50'000},
    {kMedalCount, "MEDALIST", "Collect-{0} medals", {3, 15, 40, 80, 120}, kCoinReward, 100'000},
};
// Each can be done on the first evening, without a ruby.
constexpr Task kMissions[] = {
    {100, "SPIN", "Spin-100 times", {100}, kCoinReward, 30'000},
    {101, "FREE GAMES", "Win free games-3 times", {3}, kCoinReward, 60'000},
    {102, "TOURNAMENT", "Join a-tournament", {1}, kCoinReward, 20'000},
    {104, "KABRINO", "Roll-the dice", {1}, kCoinReward, 20'000},
    {106, "LOTTERY", "Fill in-a ticket", {1}, kCoinReward, 20'000},
    {107, "TIME BONUS", "Collect-the time bonus", {1}, kCoinReward, 20'000},
};

// The goal is written in hours but counted in minutes, so whoever compares the two multiplies the
// goal by 60: level 2 asks for 5 hours, a count of 300.
bool CountsMinutes(int code) {
    return code == 2;
}

// Levels run from 1 to kLevels; the caller checks that, as level 6 would read past the goals.
int64_t GoalOf(const Task& task, int level) {
    return task.goals[size_t(level - 1)];
}

// A level pays its number times the first amount: CHAMP pays 2, 4, 6, 8 and 10 medals. For
// WARRIOR's level 2 it is 100,000 coins, which Grown then adapts to the player's level.
int64_t RewardOf(const Task& task, int level, int playerLevel) {
    const int64_t amount = task.amount * level;
    return task.reward == kMedals ? amount : Grown(amount, playerLevel);
}

constexpr std::string_view kProgress = "progress", kLastDay = "progress.lastday";

template <size_t N>
const Task* FindTask(const Task (&tasks)[N], int64_t code) {
    const Task* found = std::ranges::find(tasks, code, &Task::code);
    return found == std::end(tasks) ? nullptr : found;
}

// What a player has reached: the count and the level or the taken reward, by the task's code. Missions start
// over with the day; how they stood at the end of the last one is kept apart.
class Progress {
  public:
    // Only the current state turns over; one loaded as kLastDay keeps its old day number.
    explicit Progress(Call& call, std::string_view name = kProgress)
        : mCall(call), mName(name), mKept(call.world.players.LoadState(*call.player, name)) {
        if (name == kProgress && Day() != DayNumber(call)) StartDay();
    }
    void Save() { mCall.world.players.SaveState(*mCall.player, mName, mKept); }

    int64_t Day() const { return mKept["day"].AsInt(); }
    int64_t Get(int64_t code, std::string_view what) const {
        return mKept[std::to_string(code)][what].AsInt();
    }
    // Reads the row, changes one field and puts it back, so that a task's count, level and taken
    // mark don't wipe out each other.
    void Set(int64_t code, std::string_view what, int64_t value) {
        Json row = mKept[std::to_string(code)];
        mKept.Set(std::to_string(code), row.Set(what, value));
    }
    // The level to be claimed next, 1 at first. After the last claim it is 6, one more than there
    // are.
    int Level(int64_t code) const { return int(std::max<int64_t>(Get(code, "level"), 1)); }
    bool IsReached(const Task& task, int level) const {
        return Get(task.code, "count") >= GoalOf(task, level) * (CountsMinutes(task.code) ? 60 : 1);
    }

    // The game shows the rewards as it was told them, so that is paid, even to who has risen since.
    void TellRewards() { mKept.Set("told", mCall.player->level); }
    int ToldLevel() const { return int(mKept["told"].AsInt(mCall.player->level)); }

    bool AreAllTaken() const {
        return std::ranges::all_of(kMissions, [&](const Task& task) { return Get(task.code, "taken") != 0; });
    }
    bool IsBonusTaken() const { return mKept["all"].AsInt() != 0; }
    void TakeBonus() { mKept.Set("all", 1); }

  private:
    // The old state is copied first, since its missions are emptied right after. Achievements,
    // medals and the told level carry on. It is saved here because callers that only look, such as
    // ClaimMissionOnce, don't save.
    void StartDay() {
        mCall.world.players.SaveState(*mCall.player, kLastDay, mKept);
        for (const Task& mission : kMissions)
            mKept.Set(std::to_string(mission.code), Json::Object());
        mKept.Set("day", DayNumber(mCall)).Set("all", 0);
        Save();
    }

    Call& mCall;
    std::string_view mName;
    Json mKept;
};

// A mission that is done goes on showing what it has paid.
template <size_t N>
std::string Encode(const Task (&tasks)[N], int levels, const Progress& progress) {
    Json list = Json::Array();
    for (const Task& task : tasks) {
        // Only ClaimMission writes "paid", so achievements show the reward worked out from the
        // told level.
        const int64_t paid = progress.Get(task.code, "paid");
        Json rewards = Json::Array();
        for (int level = 1; level <= levels; level++)
            rewards.Push(Json::Object()
                             .Set("level", level)
                             .Set("targetCount", GoalOf(task, level))
                             .Set("code", task.reward)
                             .Set("count", paid > 0 ? paid : RewardOf(task, level, progress.ToldLevel())));
        list.Push(Json::Object()
                      .Set("code", task.code)
                      .Set("name", task.name)
                      .Set("desc", task.desc)
                      .Set("rewards", rewards));
    }
    return CByteUtil::ToBase64UTF8(Json::Object().Set("listAchievement", list).Dump());
}

Json GetCatalogue(Call& call) {
    Progress progress(call);
    // Has to come before Encode, which works out the coins from the told level, and has to be
    // saved, so that a later claim pays the sum shown here.
    progress.TellRewards();
    progress.Save();
    Json achievements = Json::Array(), missions = Json::Array();
    for (const Task& task : kAchievements)
        achievements.Push(Json::Object()
                              .Set("idx", task.code)
                              .Set("acode", task.code)
                              .Set("alevel", progress.Level(task.code))
                              .Set("acount", progress.Get(task.code, "count")));
    for (const Task& task : kMissions)
        missions.Push(Json::Object()
                          .Set("idx", task.code)
                          .Set("mcode", task.code)
                          .Set("mcnt", progress.Get(task.code, "count"))
                          .Set("mserial", progress.Day())
                          .Set("rw", progress.Get(task.code, "taken")));
    // Row 0 belongs to no task and holds the medals collected so far.
    return Success()
        .Set("encodedAchievements", Encode(kAchievements, kLevels, progress))
        .Set("encodedMission", Encode(kMissions, 1, progress))
        .Set("listUserAchievements", achievements)
        .Set("listUserMissions", missions)
        .Set("medalInfo", Json::Object().Set("idx", 1).Set("medalcount", progress.Get(0, "medals")))
        .Set("missionSerial", progress.Day())
        .Set("mcReward", progress.IsBonusTaken() ? 1 : 0);
}

// A report is a row of numbers, `width` for each task: its row, its code, what was counted ...
template <size_t N>
Json TakeReport(Progress& progress, const std::string& report, size_t width, const Task (&tasks)[N]) {
    Json accepted = Json::Array();
    std::vector<std::string_view> numbers = Split(report, '/');
    // With a width of 3, "1/1/20/2/4/1" counts 20 for code 1 and 1 for code 4. Missions have two
    // more numbers in a row, which are passed over. A row cut short at the end is left out.
    for (size_t i = 0; i + width <= numbers.size(); i += width) {
        const Task* task = FindTask(tasks, ReadNumber<int>(numbers[i + 1]));
        int64_t count = ReadNumber<int64_t>(numbers[i + 2]);
        // A row that doesn't fit is skipped and the rest still count. The limit holds for one
        // report, not for the sum.
        if (!task || count <= 0 || count > kMostOfAnything) continue;
        // Tier 3 and later tier 4 must leave a count of 4; added up they would make 7 and pass the
        // goal of 6.
        bool isTotal = task->code == kVipTier || task->code == kMedalCount;
        progress.Set(task->code, "count", isTotal ? count : progress.Get(task->code, "count") + count);
        accepted.Push(Json::Object()
                          .Set("idx", task->code)
                          .Set("ac", task->code)
                          .Set("av", count)
                          .Set("ms", progress.Day()));
    }
    return accepted;
}

// Both reports share one Progress and one Save. Achievement and mission codes don't overlap, so
// neither touches the other's rows.
Json TakeReports(Call& call) {
    Progress progress(call);
    Json achievements = TakeReport(progress, call.Text("ui"), 3, kAchievements);
    Json missions = TakeReport(progress, call.Text("mi"), 5, kMissions);
    progress.Save();
    return Success()
        .Set("missionSerial", progress.Day())
        .Set("listUpdateInfo", achievements)
        .Set("listMSUpdateInfo", missions);
}

Json ClaimAchievement(Call& call) {
    Progress progress(call);
    const Task* task = FindTask(kAchievements, call.Int("idx"));
    if (!task) return Refusal();
    int level = progress.Level(task->code);
    // The game has to name the level it claims, so that one already paid is refused. The level is
    // checked before IsReached, which would look for a sixth goal once all five are paid.
    if (call.Int("lv") != level || level > kLevels || !progress.IsReached(*task, level)) return Refusal();
    const int64_t amount = RewardOf(*task, level, progress.ToldLevel());
    progress.Set(task->code, "level", level + 1);
    if (task->reward == kMedals)
        progress.Set(0, "medals", progress.Get(0, "medals") + amount);
    else
        call.player->credit += amount;
    progress.Save();
    return Success()
        .Set("aidx", task->code)
        .Set("al", level + 1)
        .Set("midx", 1)
        .Set("rc", task->reward)
        .Set("rv", amount);
}

// The caller chooses the day, today's or the last one, and Save writes to that same state, so a
// late claim leaves today's missions alone.
Json ClaimMission(Call& call, Progress progress) {
    const int64_t code = call.Int("mc");
    // The bonus grows with the present level, whereas a single mission replaces this sum by one
    // from the told level.
    int64_t coins = Grown(kAllMissionsCoins, call.player->level);
    if (code == kAllMissions) {
        if (!progress.AreAllTaken() || progress.IsBonusTaken()) return Refusal();
        progress.TakeBonus();
    } else {
        const Task* task = FindTask(kMissions, code);
        if (!task || progress.Get(code, "taken") != 0 || !progress.IsReached(*task, 1)) return Refusal();
        coins = RewardOf(*task, 1, progress.ToldLevel());
        progress.Set(code, "taken", 1);
        progress.Set(code, "paid", coins);
    }
    call.player->credit += coins;
    progress.Save();
    return Success().Set("mc", code).Set("rc", kCoinReward).Set("rv", coins);
}

// The house's regulars have collected some.
constexpr int kLevelsPerMedal = 4;

Json GetMedalRanking(Call& call) {
    struct Row {
        Player player;
        int64_t medals;
    };
    std::vector<Row> rows;
    for (int64_t key = kFirstRegular; auto regular = FindRegular(key); key++)
        rows.push_back({*regular, CountMedals(call, *regular)});
    int64_t mine = CountMedals(call, *call.player);
    // Who has no medals yet is left out, and then the answer has no myRanking.
    if (mine > 0) rows.push_back({*call.player, mine});
    // Equal counts keep the order in which they were added, so the player comes after regulars
    // with as many medals. Equals still get different places.
    std::ranges::stable_sort(rows, std::greater(), &Row::medals);

    Json ranking = Json::Array(), answer = Success();
    for (const Row& row : rows) {
        ranking.Push(Json::Object()
                         .Set("userId", row.player.id)
                         .Set("userName", CByteUtil::ToBase64UTF8(row.player.name))
                         .Set("gameKey", row.player.gameKey)
                         .Set("medalCount", row.medals)
                         .Set("ranking", ranking.Size() + 1));
        if (row.player.gameKey == call.player->gameKey) answer.Set("myRanking", ranking.Size());
    }
    return answer.Set("myMedal", mine).Set("listRanking", ranking);
}

// A repeated claim would be refused, as the level has moved on by then, hence AnswerOnce. The
// subject holds code and level, achievement.3.2 for CHAMP's second, so that the next level counts
// as another claim.
Json ClaimAchievementOnce(Call& call) {
    return AnswerOnce(call, Format("achievement.{0}.{1}", call.Int("idx"), call.Int("lv")), ClaimAchievement);
}

// The game shows the last day's missions until it has noticed the new one. What isn't reached today was then.
Json ClaimMissionOnce(Call& call) {
    // The order matters: building today's may start the day and write the very state that lastDay
    // then loads.
    const Progress today(call), lastDay(call, kLastDay);
    const int64_t code = call.Int("mc");
    const Task* task = FindTask(kMissions, code);
    const bool isOfToday = task ? today.IsReached(*task, 1) : today.AreAllTaken();
    // The day is part of the subject, or tomorrow's claim of the same mission would pass for
    // today's.
    const std::string subject = Format("mission.{0}.{1}", (isOfToday ? today : lastDay).Day(), code);
    if (isOfToday)
        return AnswerOnce(call, subject, [](Call& claim) { return ClaimMission(claim, Progress(claim)); });
    return AnswerOnce(call, subject,
                      [](Call& claim) { return ClaimMission(claim, Progress(claim, kLastDay)); });
}

constexpr std::array kProgressOperations = {
    Operation{"ach/achinfo.do", Caller::Player, GetCatalogue},
    Operation{"ach/achupdate.do", Caller::Player, TakeReports},
    Operation{"ach/achrwd.do", Caller::Player, ClaimAchievementOnce},
    Operation{"ach/dmrwd.do", Caller::Player, ClaimMissionOnce},
    Operation{"ach/achrank.do", Caller::Player, GetMedalRanking},
};

}  // namespace

int64_t CountMedals(const Call& call, const Player& player) {
    // A regular's medals follow from the level, in whole numbers: level 30 gives 30 / 4 = 7.
    if (FindRegular(player.gameKey)) return player.level / kLevelsPerMedal;
    // Read without a Progress, which would load the state of call.player instead and might start a
    // new day.
    return call.world.players.LoadState(player, kProgress)["0"]["medals"].AsInt();
}

// Only raises counts and leaves the claiming to the game. The day number isn't touched, so the
// missions last only if today has been started before; otherwise the next Progress empties them.
void ReachGoals(ServerWorld& world, const Player& player) {
    Json kept = world.players.LoadState(player, kProgress);
    auto reach = [&kept](const Task& task) {
        Json row = kept[std::to_string(task.code)];
        int64_t goal = GoalOf(task, 1) * (CountsMinutes(task.code) ? 60 : 1);
        kept.Set(std::to_string(task.code), row.Set("count", std::max(goal, row["count"].AsInt())));
    };
    std::ranges::for_each(kAchievements, reach);
    std::ranges::for_each(kMissions, reach);
    world.players.SaveState(player, kProgress, kept);
}

std::span<const Operation> ProgressOperations() {
    return kProgressOperations;
}
