#include <gtest/gtest.h>
#include <strings.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "titles/slot_title.h"

constexpr int kBet = 4;

// What the titles pay back in the long run. For setting the reels of one with more spins:
// CASINO_TITLE=tiska CASINO_SPINS=20000000.
TEST(Payout, EveryTitlePaysBackAFairShare) {
    const char* wantedSpins = std::getenv("CASINO_SPINS");
    const char* wantedTitle = std::getenv("CASINO_TITLE");
    const int spins = wantedSpins ? std::atoi(wantedSpins) : 100'000;
    int played = 0;
    for (auto& title : LoadTitles(CASINO_SERVER_TABLES)) {
        if (wantedTitle && strcasecmp(title->Name().c_str(), wantedTitle) != 0) continue;
        ++played;
        for (int set = 0; set < title->ReelSets(); set++) {
            std::mt19937_64 random(7);
            std::vector<int64_t> pools = title->FullPools(kBet);
            double paid = 0, squares = 0;
            int hits = 0, series = 0, gauge = 0;
            for (int i = 0; i < spins; i++) {
                SlotTitle::Outcome outcome =
                    title->Spin({.betIndex = kBet, .reelSet = set, .gauge = gauge}, pools, random);
                gauge = outcome.gauge;
                int64_t won = outcome.won;
                bool hasSeries = outcome.freeSpins > 0 || outcome.choosesSeries;
                for (int left = outcome.choosesSeries ? 28 : 0; left > 0; left--) {
                    outcome = title->Spin({.betIndex = kBet, .reelSet = set, .freeScale = 1}, pools, random);
                    won += outcome.won;
                    if (outcome.choosesSeries) left = 29;
                }
                double times = double(won) / double(title->TotalBet(kBet));
                paid += times;
                squares += times * times;
                hits += won > 0;
                series += hasSeries;
            }
            double share = paid / spins;
            double doubt = 3 * std::sqrt((squares / spins - share * share) / spins);
            double apart = series ? double(spins) / series : 0;
            std::printf("%s, reels %d: pays back %.1f %% (+- %.1f), wins %.1f %%, free spins every %.0f\n",
                        title->Name().c_str(), set, 100 * share, 100 * doubt, 100.0 * hits / spins, apart);
            EXPECT_GT(share + doubt, 0.94) << title->Name();
            EXPECT_LT(share - doubt, 0.97) << title->Name();
            if (series == 0) continue;  // a title without free spins
            EXPECT_GT(apart, 90) << title->Name();
            EXPECT_LT(apart, 250) << title->Name();
        }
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
