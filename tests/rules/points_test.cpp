/*
 * Checks line wins, jackpots and free games on whole 5x3 screens. Each test lays out 15 cells, row
 * by row, and Play runs ProcessGameResult on them with tables from MakeTables. A symbol's number
 * is its row's position in those tables, so the constants below and the order of the push_back
 * calls must stay in step.
 */
#include "rules/points_rules.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

constexpr int F = 0, A = 1, B = 2, T1 = 9, T2 = 10, T3 = 11, W = 12, BLANK = 13;

SlotTables MakeTables() {
    SlotTables tables;
    // The index into the scores is the number of symbols hit: three F score 9, five score 28.
    tables.scores.push_back({"F", {0, 0, 0, 9, 14, 28}, FREESPIN});
    for (int symbol = A; symbol < T1; symbol++)
        tables.scores.push_back({"", {0, 0, 0, 5, 20, 100}, PLAIN});
    // The offset from FREESPIN is what the symbol is worth in points, 1 for T1 up to 3 for T3.
    for (int points = 1; points <= 3; points++)
        tables.scores.push_back({"", {}, FREESPIN + points});
    tables.scores.push_back({"W", {0, 0, 0, 200, 500, 1000}, WILD});
    tables.scores.push_back({"", {}, FREESPIN + 4});  // It joins the jackpot symbols, but has no points.
    CPayline5x3 middle;
    middle.Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    // Every payline is the middle row, cells 5 to 9, so one win there is listed kPointsLines
    // times.
    tables.paylines.assign(kPointsLines, middle);
    return tables;
}

PointsScreen Play(std::vector<int> symbols) {
    PointsScreen result;
    result.symbols = std::move(symbols);
    ProcessGameResult(MakeTables(), 10, result);
    return result;
}

}  // namespace

TEST(PointsRules, LinesPayFromTheLeftWithWilds) {
    // {W, W, W, A, B} counts as four A for 20, not as three W for 200. A wild doesn't stand for F,
    // so {W, W, F, A, A} wins nothing.
    struct {
        std::vector<int> line;
        int symbol, score;
    } cases[] = {{{W, A, A, B, A}, A, 5},    {{A, W, A, A, B}, A, 20},
                 {{W, W, W, A, B}, A, 20},  // wilds never pay alone
                 {{W, W, W, W, W}, W, 1000}, {{A, T1, A, A, A}, -1, 0},
                 {{W, W, F, A, A}, -1, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.line));
        std::vector<int> symbols = {3, 4, 5, 6, 7};
        symbols.insert(symbols.end(), c.line.begin(), c.line.end());
        symbols.insert(symbols.end(), {3, 4, 5, 6, 7});
        PointsScreen result = Play(symbols);
        ASSERT_EQ(int(result.listWin.size()), c.score ? kPointsLines : 0);
        if (c.score == 0) continue;
        EXPECT_EQ(result.listWin[0].winSymbol, c.symbol);
        EXPECT_EQ(result.listWin[0].winCredit, c.score * 10);
    }
}

TEST(PointsRules, PointsAddUpToJackpots) {
    // The sum picks the jackpot: 3 or 4 points give 0, 5 give 2, 7 give 4, 8 give 5 and 12 give 1.
    // Two points leave the mode at 0 too, so only the mask tells them from a jackpot.
    struct {
        std::vector<int> counted;
        int jackpot;
        bool shown;
    } cases[] = {{{T1, T1}, 0, false},      {{T1, T1, T1}, 0, true}, {{T3, T2}, 2, true},
                 {{T3, T2, T2}, 4, true},   {{T3, T3, T2}, 5, true}, {{T3, T3, T3, T3}, 1, true},
                 {{T3, T1, BLANK}, 0, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.counted));
        std::vector<int> symbols = {1, 2, 3, 4, 5, 6, 7, 8, 1, 2, 3, 4, 5, 6, 7};
        std::ranges::copy(c.counted, symbols.begin());
        PointsScreen result = Play(symbols);
        EXPECT_EQ(result.jackpotMode, c.jackpot);
        // One bit for each cell laid, BLANK included: three cells give 0b111.
        EXPECT_EQ(result.paylineMask, c.shown ? (1 << c.counted.size()) - 1 : 0);
    }
}

TEST(PointsRules, ThreeFreeSymbolsLetThePlayerChoose) {
    // The reel is cell % 5, so cells 2 and 7 share reel 2; with cell 4 they make three F but only
    // two bits, 0b10100.
    struct {
        std::vector<int> cells;
        bool wins;
        int held, greeted;
    } cases[] = {{{0, 2}, false, 3, 0b00101},
                 {{0, 1}, false, kNoSuspense, 0b00001},
                 {{2}, false, kNoSuspense, 0},
                 {{2, 7, 4}, true, kNoSuspense, 0b10100},
                 {{0, 7, 14}, true, 3, 0b10101}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.cells));
        std::vector<int> symbols = {1, 2, 3, 4, 5, 6, 7, 8, 1, 2, 3, 4, 5, 6, 7};
        for (int cell : c.cells)
            symbols[size_t(cell)] = F;
        PointsScreen result = Play(symbols);
        EXPECT_EQ(result.freeGameCount, c.wins ? kChosenGames[0] : 0);
        EXPECT_EQ(result.firstSuspenseReel, c.held);
        EXPECT_EQ(result.risingMask, c.greeted);
    }
}
