/*
 * Plays invented players against a server world in this process and prints a table of day by day
 * figures for each kind. Simulate() gives each run a new data folder, clock and world, and calls
 * Life::PlayEvening() once a day; the Day it returns is one sample. A Life reaches the server by
 * Ask(), which sends the keys that SignIn() got, so signing in comes first. Presents, spins and
 * missions follow in that order. The clock is moved by hand, so two weeks pass without waiting.
 */
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <vector>

#include "base/byte_util.h"
#include "base/clock.h"
#include "base/format.h"
#include "operations/shop.h"
#include "server_world.h"

// What becomes of a player's coins and level in two weeks of evenings, played against the local server's own
// rules and tables. To look at after every change of a bonus, a prize or a price:
//   economy [RUNS]    so many lives of each kind of player; the tables show their medians

namespace {

struct Kind {
    const char* name;
    int level;
    int64_t credit;  // 0: as the server starts him
    int64_t spins;   // bets what his coins last for so many spins, as far as his level allows
    int minutes;     // an evening
    int rescueItem;  // bought once an evening when the coins are gone
};
// With 1 for the spins a player stakes all he has, up to the limit of his level, and soon runs
// dry; that is the kind with a rescue item.
constexpr Kind kKinds[] = {{"new", 1, 0, 150, 90, 0},
                           {"careful", 1, 0, 1'000, 90, 0},
                           {"highest bets", 1, 0, 1, 90, 1002},
                           {"level 64", 64, 300'000'000, 100, 90, 0}};
constexpr int kDays = 14;
constexpr double kSecondsOfSpin = 6, kSecondsOfHotTimeCheck = 60;

// The highest bets of most titles, by level.
struct Limit {
    int belowLevel;
    int64_t bet;
};
// Rows must rise by level, as the first match counts: level 10 is not below 10, so it gets the
// 200'000 of the next row. Levels must stay under 1'000, because FindLimit() reads what it finds
// without asking whether there was a match.
constexpr Limit kLimits[] = {{10, 100'000},   {15, 200'000},   {20, 400'000},    {30, 1'000'000},
                             {40, 2'000'000}, {50, 5'000'000}, {70, 10'000'000}, {1'000, 20'000'000}};
constexpr int kTitles[] = {8, 10, 14, 22, 24, 32, 33, 43};  // one an evening

int64_t FindLimit(int64_t level) {
    return std::ranges::find_if(kLimits, [=](const Limit& limit) { return level < limit.belowLevel; })->bet;
}

// The win in thousandths of the bet, raised by a tenth for each step of kBets below the bet.
// 100'000 won with 50'000 is step 1: 100'000 * 1'100 / 50'000 = 2'200 points. The bet must not be
// 0.
int64_t TournamentPoints(int64_t won, int64_t bet) {
    constexpr int64_t kBets[] = {5'000, 50'000, 500'000, 5'000'000, 10'000'000, 50'000'000};
    const int64_t step = std::ranges::lower_bound(kBets, bet) - std::begin(kBets);
    return won * (1000 + 100 * step) / bet;
}

// Credit and level are those at the end of the evening; the other fields are what the evening
// itself added up to.
struct Day {
    int64_t credit = 0, level = 0, levels = 0, bets = 0, levelCoins = 0, presents = 0, hotTimes = 0,
            prizes = 0, purchases = 0, minutes = 0;
};

// One player, who does what the game does for him.
class Life {
  public:
    Life(ServerWorld& world, const Kind& kind) : mWorld(world), mKind(kind) {
        mId = Ask("makeguest.do", Json())["id"].AsText();
        SignIn();
        if (kind.credit == 0) return;
        // The table starts with level 1, so level 64 is read at index 63.
        const Json level = Ask("lobby/gsd.do")["struct_level"].At(size_t(kind.level - 1));
        const Json player = Json::Object().Set("id", mId);
        mWorld.Control("player", Json(player).Set("level", kind.level).Set("exp", level["total_exp"]));
        Ask("prom/lvc.do");  // he has had the coins for his levels long ago
        // Set last, so that the coins the claim above may have paid are overwritten and he starts
        // with exactly the credit of his kind.
        mWorld.Control("player", Json(player).Set("credit", kind.credit));
    }

    Day PlayEvening(int day) {
        mDay = {};
        // Each evening signs in anew; the keys of the evening before are dropped.
        SignIn();
        mLevel = Ask("lobby/spro.do")["ulevel"].AsInt();
        const int64_t before = mLevel;
        // Presents are measured as the difference in credit around the calls, so the single
        // answers need not be understood. What comes in during Play() is added there instead.
        const int64_t atStart = Credit();
        CollectPresents();
        mDay.presents += Credit() - atStart;
        // With eight titles, day 8 returns to the title of day 0.
        Play(kTitles[day % std::ssize(kTitles)]);
        const int64_t beforeMissions = Credit();
        ClaimGoals();
        mDay.presents += Credit() - beforeMissions;
        mDay.credit = Credit();
        // ClaimLevels() has kept mLevel up to date during the spins.
        mDay.level = mLevel;
        mDay.levels = mLevel - before;
        return mDay;
    }

  private:
    // Sends the sign-in keys with each request; a value of the same name replaces a key. An answer
    // that cannot be parsed becomes an empty Json instead of ending the run.
    Json Ask(std::string_view path, const Json& values = Json::Object()) {
        Json info = mKeys;
        for (const auto& [key, value] : values.Entries())
            info.Set(key, value);
        return Json::Parse(mWorld.Ask(path, {{"info", info.Dump()}}, "").body).value_or(Json());
    }
    int64_t Credit() { return Ask("lc.do")["pd"].AsInt(); }
    int64_t Serial() { return Ask("lobby/wsr.do")["sr"].AsInt(); }

    void SignIn() {
        // Emptied first, so that the opening request carries nothing of an older session. Then ep
        // and hc have to be in mKeys before lgn.do is asked, and session and gk before anything
        // later.
        mKeys = Json::Object();
        Json begun = Ask("startfbn.do", Json::Object().Set("userid", mId).Set("token", "1").Set("lm", "0"));
        mKeys.Set("ep", begun["ep"]).Set("hc", begun["hc"]);
        Json answer = Ask("lgn.do", Json::Object().Set("lm", "0").Set("pw", "MTIz").Set("pf", "1"));
        mKeys.Set("session", answer["session"]).Set("gk", answer["gk"].AsText());
    }

    // The presents of the day

    void SpinGoldenWheel(int kind) {
        Ask("lobby/ufrcor.do", Json::Object().Set("cc", kind).Set("vw", 0).Set("sr", Serial()).Set("fc", 0));
    }

    void CheckIn() {
        const Json test = Ask("lobby/chkint.do");
        // Only a 0 goes on to the check-in; any other value ends it here.
        if (test["chkToday"].AsInt(1) != 0) return;
        if (test["ct"].AsInt() == 0) {
            if (Ask("lobby/chkdaily.do")["userDailyinfo"]["fb_type"].AsInt() == 50) SpinGoldenWheel(2);
            return;
        }
        // A ct of 0 was dealt with above, so here 1 takes the first path and all others the
        // second.
        const char* path = test["ct"].AsInt() == 1 ? "lobby/quorrinc.do" : "lobby/tquorrinc.do";
        Ask(path, Json::Object().Set("sd", test["cd"]).Set("sr", Serial()));
    }

    void RollDice() {
        if (Ask("prom/bdgchk.do")["ret"].AsInt() != 0) return;
        const Json roll = Ask("prom/bdg.do", Json::Object().Set("sr", Serial()));
        // Some results of the roll need a second request to be cashed in: 5 and 6 a wheel, 7 a hot
        // time, 8 a small game. For the rest nothing more is sent.
        const int64_t prize = roll["rc"].AsInt();
        if (prize == 5 || prize == 6) SpinGoldenWheel(2);
        if (prize == 7) Ask("prom/hots.do", Json::Object().Set("ht", 4).Set("ic", roll["np"]));
        if (prize == 8) Ask("prom/pmgame.do", Json::Object().Set("pt", 2).Set("sr", Serial()));
    }

    void FillInTicket() {
        const Json lottery = Ask("sl/ltload.do");
        // An outstanding reward is fetched before the new ticket is bought.
        if (lottery["reward"].Size() > 0)
            Ask("sl/ltget.do", Json::Object().Set("ls", lottery["lottoSerial"]));
        Json ticket = Json::Object().Set("ls", lottery["lottoSerial"]).Set("li", 0);
        // Fills n1 to n5 with 3, 6, 9, 12 and 15: five different numbers, the same each day, so a
        // run can be repeated.
        for (int i = 1; i <= 5; i++)
            ticket.Set(Format("n{0}", i), 3 * i);
        Ask("sl/ltbuy.do", ticket);
    }

    void ReadMails() {
        Json ids = Json::Array();
        for (const Json& mail : Ask("lobby/mailboxlist.do")["mailboxlist"].Items())
            ids.Push(mail["idx"]);
        // An empty mailbox sends no request.
        if (ids.Size() > 0) Ask("lobby/mailboxmread.do", Json::Object().Set("mailids", ids));
    }

    void CollectPresents() {
        Ask("lobby/rurc.do");
        CheckIn();
        if (Ask("lobby/ufrco.do")["ret"].AsInt() == 0) SpinGoldenWheel(0);
        RollDice();
        FillInTicket();
        ReadMails();
        Ask("prom/tp.do");
    }

    // He reaches all of the day's missions, and what his spins count for.
    void ClaimGoals() {
        Json goals = Ask("ach/achinfo.do");
        // The missions come as JSON in Base64 inside the answer. If it does not parse, the list is
        // empty and the loops below do nothing.
        const std::string encoded = CByteUtil::FromBase64UTF8(goals["encodedMission"].AsText());
        std::string report;
        const Json missions = Json::Parse(encoded).value_or(Json());
        // Five fields a mission, all joined by slashes, each reported with a count of 100'000.
        // Codes 7 and 9 give "7/7/100000/0/0/9/9/100000/0/0".
        for (const Json& mission : missions["listAchievement"].Items())
            report +=
                Format("{0}{1}/{1}/{2}/0/0", report.empty() ? "" : "/", mission["code"].AsInt(), 100'000);
        // The report has to go out before the rewards are asked for. In "ui" each count follows
        // its number written twice: 900 spins in 90 minutes begin with "1/1/900/2/2/90".
        Ask("ach/achupdate.do",
            Json::Object()
                .Set("mi", report)
                .Set("ui", Format("1/1/{0}/2/2/{1}/5/5/{2}/9/9/{3}", mSpins, mKind.minutes, mBigWins, mWon)));
        // Sent once, then cleared, so that the next evening reports only its own spins.
        mSpins = mBigWins = mWon = 0;
        for (const Json& mission : missions["listAchievement"].Items())
            Ask("ach/dmrwd.do", Json::Object().Set("mc", mission["code"]));
        Ask("ach/dmrwd.do", Json::Object().Set("mc", -1));
        for (const Json& row : goals["listUserAchievements"].Items())
            Ask("ach/achrwd.do", Json::Object().Set("idx", row["idx"]).Set("lv", row["alevel"]));
    }

    // The game

    int FindBet(const SlotTitle& title, int64_t credit) const {
        // Level 64 with 300'000'000 coins and 100 spins: 3'000'000 a spin, less than the
        // 10'000'000 his level allows, so 3'000'000 is the most.
        const int64_t most = std::min(credit / mKind.spins, FindLimit(mLevel));
        int bet = 0;
        // Climbs while the next bet exists and fits; a total of 0 or less marks the end of the
        // bets. Index 0 is returned even if it costs more than he has, so the caller must compare
        // it with the credit.
        while (title.TotalBet(bet + 1) > 0 && title.TotalBet(bet + 1) <= most)
            bet++;
        return bet;
    }

    // Orders first, then pays: the order number from fpo.do goes into the purchase, the signature
    // and the payment, and has to be the same in all three. Returns the coins to add.
    int64_t BuyCoins() {
        const Json order = Ask("fpo.do", Json::Object().Set("pd", mKind.rescueItem));
        const std::string number = order["ri"].AsText();
        const std::string product = Format("coins.{0}", PriceInCents(mKind.rescueItem));
        const Json purchase = Json::Object().Set("productId", product).Set("developerPayload", number);
        const std::string signature = CByteUtil::ToBase64("local+signature/of=" + number);
        const Json paid = Json::Object().Set("ri", number).Set("od", purchase.Dump());
        return Ask("fpof.do", Json(paid).Set("rc", CByteUtil::ToUrlSafe(signature)))["rc"].AsInt();
    }

    void Play(int gameCode) {
        const SlotTitle& title = *mWorld.FindTitle(gameCode);
        const int64_t game = Ask("godn.do", Json::Object().Set("gc", gameCode))["gs"].AsInt();
        // 90 minutes at 6 seconds a spin are 900 spins.
        const int spins = int(mKind.minutes * 60 / kSecondsOfSpin);
        int64_t credit = Credit();
        for (int serial = 0; serial < spins; serial++) {
            Clock::Advance(kSecondsOfSpin);
            // Each tenth spin, the first included, asks for the hot time and the timed bonus.
            if (serial % int(kSecondsOfHotTimeCheck / kSecondsOfSpin) == 0) {
                mHotTime = Ask("prom/hott.do");
                const int64_t bonus = Ask("prom/tp.do")["bc"].AsInt();
                mDay.presents += bonus;
                credit += bonus;
            }
            // Bought at most once an evening, since PlayEvening() starts with a new mDay.
            if (credit < title.TotalBet(0) && mKind.rescueItem != 0 && mDay.purchases == 0) {
                mDay.purchases++;
                credit += BuyCoins();
            }
            const int bet = FindBet(title, credit);
            // Not even the lowest bet can be paid, so the evening ends early and mDay.minutes
            // keeps the time of the last spin.
            if (credit < title.TotalBet(bet)) return;
            mDay.minutes = int64_t(serial * kSecondsOfSpin / 60);
            // The server's figure replaces the local credit here; a tournament prize comes on top
            // of it.
            credit = SpinOnce(title, game, serial, bet);
            credit += TakePartInTournament();
        }
    }

    int64_t SpinOnce(const SlotTitle& title, int64_t game, int serial, int bet) {
        // A raising hot time counts only while it has time left; otherwise -1 is sent.
        const bool raises = mHotTime["hm"].AsInt() == 3 && mHotTime["tt"].AsInt() > 0;
        const Json answer = Ask("sl/sp.do", Json::Object()
                                                .Set("gc", title.GameCode())
                                                .Set("rc", 0)
                                                .Set("bi", bet)
                                                .Set("gs", game)
                                                .Set("se", serial)
                                                .Set("ht", raises ? mHotTime["bn"].AsInt() : -1));
        // The win is the change in credit with the stake put back: from 1'000 to 1'500 with a bet
        // of 100 makes 600.
        const int64_t cost = title.TotalBet(bet), won = answer["rcd"].AsInt() - answer["scd"].AsInt() + cost;
        int64_t credit = answer["rcd"].AsInt();
        mDay.bets += cost;
        mSpins++;
        mWon += won;
        mBigWins += won >= 10 * cost;
        mPoints = TournamentPoints(won, cost);
        mLastBet = cost;
        // Books only what the raise added: 300 won at 50 percent more would have been 200, so 100
        // go to the hot times.
        if (raises) mDay.hotTimes += won - won * 100 / (100 + mHotTime["bn"].AsInt());
        // The bonus is claimed after the spin, so its coins are not yet in the credit of the
        // answer and have to be added.
        if (won >= 10 * cost && mHotTime["hm"].AsInt() == 5) credit += ClaimHotTimeBonus(title, won);
        return credit + ClaimLevels(answer["nl"].AsInt());
    }

    int64_t ClaimHotTimeBonus(const SlotTitle& title, int64_t won) {
        const Json win = Json::Object().Set("gc", title.GameCode()).Set("tb", mLastBet).Set("rw", won);
        const int64_t coins = Ask("prom/hot.do", Json(win).Set("hs", mHotTime["bn"]))["bv"].AsInt();
        mDay.hotTimes += coins;
        return coins;
    }

    int64_t ClaimLevels(int64_t level) {
        // Asks only when the level has risen, so a level's coins are claimed and counted once.
        if (level <= mLevel) return 0;
        mLevel = level;
        const int64_t coins = Ask("prom/lvc.do")["lc"].AsInt();
        mDay.levelCoins += coins;
        return coins;
    }

    // Returns the coins of a prize.
    int64_t TakePartInTournament() {
        // While a round runs, each spin hands in its points and the first one notes the round's
        // id. Once it has ended, the next spin fetches the prize.
        const bool runs = Ask("tm/tmc.do")["ret"].AsInt() == 1;
        if (runs) {
            Ask("tm/tmsc.do", Json::Object().Set("tb", mLastBet).Set("sc", mPoints).Set("sp", 1));
            if (mRound == 0) mRound = Ask("tm/tminfo.do")["tmid"].AsInt();
            return 0;
        }
        if (mRound == 0) return 0;
        // Takes the id and clears it in one step, so that a prize is asked for once and the next
        // round can be noted.
        const Json round = Json::Object().Set("tid", std::exchange(mRound, 0));
        const int64_t coins = Ask("tm/tmrw.do", round)["rw"].AsInt();
        mDay.prizes += coins > 0;
        mDay.presents += coins;
        return coins;
    }

    ServerWorld& mWorld;
    // A reference: the kind has to outlive the Life, as the rows of kKinds do.
    const Kind& mKind;
    std::string mId;
    Json mKeys = Json::Object(), mHotTime;
    Day mDay;
    int64_t mLevel = 1, mSpins = 0, mBigWins = 0, mWon = 0, mPoints = 0, mLastBet = 0;
    int64_t mRound = 0;  // of the tournament that he takes part in
};

// The value that a given share of the lives lies below. Of nine lives, 0.5 reads index 4, a sixth
// index 1 and five sixths index 6. Sorts its own copy, and needs at least one life.
int64_t Find(std::vector<Day> lives, int64_t Day::*what, double share) {
    std::ranges::sort(lives, {}, what);
    return lives[size_t(share * double(lives.size() - 1))].*what;
}

void Simulate(const Kind& kind, int runs, const std::string& folder) {
    // First by day, then by run, since each line of the table looks across all the lives on one
    // day.
    std::vector<std::vector<Day>> days(kDays);
    for (int run = 0; run < runs; run++) {
        // Each life starts on an empty folder, or it would find the players of the run before.
        std::filesystem::remove_all(folder);
        // Runs start on different days of the month; the remainder keeps them between 2 and 29.
        // With the seed taken from the run as well, the same run meets the same conditions each
        // time.
        Clock::UseManual(*DateTime::From(2026, 3, 2 + run % 28, 20));
        ServerWorld world({.data = folder, .tables = CASINO_SERVER_TABLES, .seed = uint64_t(run + 1)});
        Life life(world, kind);
        for (int day = 0; day < kDays; day++) {
            const DateTime begin = Clock::Date();
            days[size_t(day)].push_back(life.PlayEvening(day));
            // Fills up the day: after 5'400 seconds of play 81'000 remain, so each evening begins
            // at the same hour.
            Clock::Advance(86'400 - Clock::Date().SecondsSince(begin));
        }
    }
    std::printf("\n%s\n\n", kind.name);
    std::puts(
        "| day | coins | poorest sixth | richest sixth | level | levels | bets | level coins | presents | "
        "prizes | hot times | minutes | purchases |");
    std::puts("|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|--:|");
    for (int day = 0; day < kDays; day++) {
        const std::vector<Day>& lives = days[size_t(day)];
        auto show = [&](int64_t Day::*what, double share = 0.5) {
            return Format("{0:n0}", Find(lives, what, share));
        };
        std::printf("| %d | %s | %s | %s | %s | %s | %s | %s | %s | %s | %s | %s | %s |\n", day + 1,
                    show(&Day::credit).c_str(), show(&Day::credit, 1.0 / 6).c_str(),
                    show(&Day::credit, 5.0 / 6).c_str(), show(&Day::level).c_str(),
                    show(&Day::levels).c_str(), show(&Day::bets).c_str(), show(&Day::levelCoins).c_str(),
                    show(&Day::presents).c_str(), show(&Day::prizes).c_str(), show(&Day::hotTimes).c_str(),
                    show(&Day::minutes).c_str(), show(&Day::purchases).c_str());
    }
    std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) {
    // Words that are no number count as 0 and become 1, as Find() cannot do without a life.
    const int runs = count > 1 ? std::max(std::atoi(words[1]), 1) : 9;
    // The process id keeps two benches running at once out of each other's folder.
    const std::string folder =
        (std::filesystem::temp_directory_path() / Format("economy.{0}", getpid())).string();
    for (const Kind& kind : kKinds)
        Simulate(kind, runs, folder);
    std::filesystem::remove_all(folder);
}
