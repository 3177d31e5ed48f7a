#include <gtest/gtest.h>
#include <strings.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <numeric>

#include "base/format.h"
#include "titles/slot_title.h"

constexpr int kBet = 4, kSpins = 100'000;

struct Payback {
    int64_t won = 0;
    double share = 0, doubt = 0;  // of what was bet
    double hits = 0, apart = 0;   // spins that win, and spins from one series to the next; 0 without any
};

static Payback Play(const SlotTitle& title, int set, int spins) {
    std::mt19937_64 random(7);
    std::vector<int64_t> pools = title.FullPools(kBet);
    Payback payback;
    double squares = 0;
    int hits = 0, series = 0, gauge = 0;
    for (int i = 0; i < spins; i++) {
        SlotTitle::Outcome outcome =
            title.Spin({.betIndex = kBet, .reelSet = set, .gauge = gauge}, pools, random);
        gauge = outcome.gauge;
        series += outcome.freeSpins > 0 || outcome.choosesSeries;
        int64_t won = outcome.won;
        for (int left = outcome.choosesSeries ? 28 : 0; left > 0; left--) {
            outcome = title.Spin({.betIndex = kBet, .reelSet = set, .freeScale = 1}, pools, random);
            won += outcome.won;
            if (outcome.choosesSeries) left = 29;
        }
        payback.won += won;
        squares += std::pow(double(won) / double(title.TotalBet(kBet)), 2);
        hits += won > 0;
    }
    payback.share = double(payback.won) / double(title.TotalBet(kBet)) / spins;
    payback.doubt = 3 * std::sqrt((squares / spins - payback.share * payback.share) / spins);
    payback.hits = double(hits) / spins;
    payback.apart = series ? double(spins) / series : 0;
    return payback;
}

// Some wins are so rare that the spins of a test don't meet them.
static int64_t AddUpPays(const SlotTitle& title) {
    const std::vector<int64_t> pools = title.FullPools(kBet);
    int64_t sum = std::accumulate(pools.begin(), pools.end(), int64_t(0));
    for (const SymbolScore& symbol : title.Tables().scores)
        sum = std::accumulate(symbol.scores.begin(), symbol.scores.end(), sum);
    for (const PayRow& row : title.Tables().payRows)
        sum += row.score;
    return sum;
}

// A title pays back 94 to 97 % of the bets. To measure that takes millions of spins, which is for those who
// set its reels: CASINO_TITLE=tiska CASINO_SPINS=20000000. Without these, some spins tell whether a title is
// still the one that was measured: with its pays they add up to what its payout.txt says, until one or the
// other changes.
TEST(Payout, EveryTitlePaysBackAFairShare) {
    const char* wantedSpins = std::getenv("CASINO_SPINS");
    const char* wantedTitle = std::getenv("CASINO_TITLE");
    int played = 0;
    for (auto& title : LoadTitles(CASINO_SERVER_TABLES)) {
        const std::string& name = title->Name();
        if (wantedTitle && strcasecmp(name.c_str(), wantedTitle) != 0) continue;
        ++played;
        int64_t sum = AddUpPays(*title);
        for (int set = 0; set < title->ReelSets(); set++) {
            const Payback payback = Play(*title, set, wantedSpins ? std::atoi(wantedSpins) : kSpins);
            sum += payback.won;
            std::printf("%s, reels %d: pays back %.1f %% (+- %.1f), wins %.1f %%, free spins every %.0f\n",
                        name.c_str(), set, 100 * payback.share, 100 * payback.doubt, 100 * payback.hits,
                        payback.apart);
            EXPECT_GT(payback.share + payback.doubt, 0.94) << name;
            EXPECT_LT(payback.share - payback.doubt, 0.97) << name;
            if (payback.apart == 0) continue;  // a title without free spins
            EXPECT_GT(payback.apart, 90) << name;
            EXPECT_LT(payback.apart, 250) << name;
        }
        if (wantedSpins) continue;
        const std::string file = CASINO_SERVER_TABLES "/" + name + "/payout.txt";
        int64_t known = 0;
        std::ifstream(file) >> known;
        EXPECT_EQ(sum, known) << Format(
            "The reels, pays or rules of {0} have changed. Measure what it pays back now:\n"
            "  scripts/build.sh play payout_test\n"
            "  CASINO_TITLE={0} CASINO_SPINS=20000000 build/play/tests/localserver/payout_test\n"
            "If that is 94 to 97 %, write {1} into {2}",
            name, sum, file);
    }
    EXPECT_GT(played, 0) << "The server has no title " << wantedTitle;
}

// The same spin with and without the win bonus: the answers differ in amounts, and in one mark.
TEST(Payout, TheWinBonusRaisesAndMarksEveryTitlesWin) {
    for (auto& title : LoadTitles(CASINO_SERVER_TABLES)) {
        auto spin = [&](int percent) {
            std::mt19937_64 random(7);
            std::vector<int64_t> pools = title->FullPools(kBet);
            return title->Spin({.betIndex = kBet, .wish = {Wish::Win, 2}, .hotPercent = percent}, pools,
                               random);
        };
        const SlotTitle::Outcome plain = spin(0), hot = spin(60);
        EXPECT_EQ(hot.won, plain.won * 160 / 100) << title->Name();
        ASSERT_EQ(hot.values.size(), plain.values.size());
        int marks = 0;
        for (size_t i = 0; i < hot.values.size(); i++)
            marks += plain.values[i] == 0 && hot.values[i] == 1;
        EXPECT_EQ(marks, 1) << title->Name();
    }
}

// Seven of one symbol, and re-spins that fill the screen with it.
TEST(Payout, OnlyAJackpotEndsDrimorasRespinsAndNoHotTimeRaisesIt) {
    auto titles = LoadTitles(CASINO_SERVER_TABLES);
    const SlotTitle& title = **std::ranges::find(titles, 22, &SlotTitle::GameCode);
    auto fill = [&](int symbol, int percent) {
        std::mt19937_64 random(7);
        std::vector<int64_t> pools;
        Wish wish{.kind = Wish::Screen, .symbols = {0, 0, 0, 0, 0, 0, 0, 1, 2, 1, 4, 5, 6, 1, 2}};
        std::fill_n(wish.symbols.begin(), 7, symbol);
        wish.full = true;
        return title.Spin({.betIndex = kBet, .wish = wish, .hotPercent = percent}, pools, random);
    };
    EXPECT_EQ(fill(0, 0).freeSpins, 2);
    EXPECT_EQ(fill(3, 0).freeSpins, 3);  // the first re-spin has won a third
    const int64_t jackpot = 500 * title.TotalBet(kBet);
    EXPECT_EQ(fill(0, 60).won - jackpot, (fill(0, 0).won - jackpot) * 160 / 100);
}
