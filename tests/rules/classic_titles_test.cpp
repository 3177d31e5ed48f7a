// The fruit machines: Brasko, Hot Brasko, Hexalo, Fostrel and Wexmoor.
#include <gtest/gtest.h>

#include "titles/brasko/rules.h"
#include "titles/braskohot/rules.h"
#include "titles/fostrel/rules.h"
#include "titles/hexalo/rules.h"
#include "titles/wexmoor/rules.h"

namespace {

// Symbol s pays s * 10 + count, from `firstScore` on; the first line runs along the middle row.
SlotTables MakeTables(const std::vector<int>& types, int firstScore) {
    SlotTables tables;
    for (int symbol = 0; symbol < int(types.size()); symbol++) {
        SymbolScore row{.type = types[size_t(symbol)]};
        for (int count = firstScore; count <= 5; count++)
            row.scores[size_t(count)] = symbol * 10 + count;
        tables.scores.push_back(row);
    }
    // The ones select cells 5 to 9. With a single payline, a run there adds at most one line win,
    // so the size checks below expect 1 or 0 for it.
    CPayline5x3 middle;
    middle.Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    tables.paylines = {middle};
    return tables;
}

// Joins three rows of five into one screen, so that cell = row * 5 + reel. The top row comes by
// value because the others are appended to it.
std::vector<int> Screen(std::vector<int> top, const std::vector<int>& middle,
                        const std::vector<int>& bottom) {
    top.insert(top.end(), middle.begin(), middle.end());
    top.insert(top.end(), bottom.begin(), bottom.end());
    return top;
}

}  // namespace

// Symbols 0 to 6 have type 1 and join the run of another symbol. In {0, 0, 0, 7, 9} the three 0s
// count with the 7, which makes four of symbol 7 and 7 * 10 + 4 = 74. In {7, 8, 7, 7, 7} the 8
// ends the run after one cell, and the later 7s win nothing.
TEST(Brasko, HotFruitsAreWildAndSetOthersOnFire) {
    const SlotTables tables = MakeTables({1, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0}, 3);  // 2 is ordinary
    struct Case {
        std::vector<int> line;
        int score, symbol, count;
    };
    for (const Case& c : {Case{{13, 13, 6, 13, 9}, 134, 13, 4}, Case{{0, 0, 0, 7, 9}, 74, 7, 4},
                          Case{{6, 6, 6, 7, 9}, 74, 7, 4}, Case{{6, 6, 7, 7, 7}, 75, 7, 5},
                          Case{{5, 5, 5, 5, 5}, 55, 5, 5}, Case{{7, 8, 7, 7, 7}, 0, 0, 0}}) {
        CBraskoResult result;
        result.symbols = Screen({8, 9, 10, 11, 12}, c.line, {10, 11, 12, 8, 9});
        result.swapSymbols = result.symbols;
        ProcessGameResult(tables, 100, result);
        ASSERT_EQ(result.listWin.size(), c.score ? 1u : 0u);
        if (c.score == 0) continue;
        EXPECT_EQ(result.listWin[0].score, c.score);
        EXPECT_EQ(result.listWin[0].winSymbol, c.symbol);
        EXPECT_EQ(int(result.listWin[0].winSymbols.size()), c.count);
    }

    // The expected bits are the two cells that hold a 9: cell 0, and cell 2 * 5 + 2 = 12. The one
    // symbol of type 1 on this screen is the 2 in cell 7.
    CBraskoResult fire;
    fire.symbols = Screen({9, 10, 11, 12, 8}, {8, 7, 2, 10, 11}, {13, 12, 9, 7, 13});
    fire.swapSymbols = fire.symbols;
    ProcessGameResult(tables, 100, fire);
    EXPECT_EQ(fire.wildOnMask, 1 << 0 | 1 << 12);  // the bells
}

// Symbol 6 has type 2 and is counted over the whole screen: cells 0, 12 and 13 make 63, or 6300 at
// a bet of 100. That win follows the line win of four 7s and belongs to no payline, hence the
// index -1.
TEST(BraskoHot, StarsCountAnywhereAndSpoilLines) {
    SlotTables tables = MakeTables({0, 0, 0, 0, 0, 0, 2, 0}, 2);
    CBraskoHotResult result;
    result.symbols = Screen({6, 2, 3, 4, 5}, {7, 7, 7, 7, 1}, {2, 3, 6, 6, 2});
    ProcessGameResult(tables, 100, result);
    ASSERT_EQ(result.listWin.size(), 2u);
    EXPECT_EQ(result.listWin[0].winCredit, 7400);
    EXPECT_EQ(result.listWin[1].winCredit, 6300);
    EXPECT_EQ(result.listWin[1].paylineIndex, -1);
    EXPECT_EQ(result.firstSuspenseReel, 3);
    EXPECT_EQ(result.risingMask, 0b01111);  // the sevens: more of them than stars

    // The four 6s fill the first four cells of the line, yet they win once, by their count, and
    // not a second time as a line.
    CBraskoHotResult spoiled;
    spoiled.symbols = Screen({0, 2, 3, 4, 5}, {6, 6, 6, 6, 1}, {2, 3, 0, 0, 2});
    ProcessGameResult(tables, 100, spoiled);
    ASSERT_EQ(spoiled.listWin.size(), 1u);
    EXPECT_EQ(spoiled.listWin[0].score, 64);

    // The three 7s stand on reels 2, 3 and 4, but the expected mask has bits 0 to 2: it shows how
    // many there are, not where.
    CBraskoHotResult scatteredSevens;
    scatteredSevens.symbols = Screen({0, 2, 7, 4, 5}, {1, 3, 2, 7, 1}, {2, 3, 0, 0, 7});
    ProcessGameResult(MakeTables({0, 0, 0, 0, 0, 0, 0, 2}, 2), 100, scatteredSevens);
    EXPECT_EQ(scatteredSevens.risingMask, 0b00111);
}

TEST(Hexalo, PayTableNamesTheJackpots) {
    SlotTables tables = MakeTables({0, 0, 0, 0, 0, 0, 0, 0}, 2);
    // A negative entry names a jackpot instead of a score. The amount then comes from
    // result.winCredit, the 777 set below, and not from the bet times the entry.
    tables.scores[0].scores[5] = -1;
    tables.scores[1].scores[5] = -2;
    struct Case {
        std::vector<int> line;
        int jackpot, rising;
    };
    for (const Case& c : {Case{{0, 0, 0, 0, 0}, CHexaloResult::JACKPOT, 0b11111},
                          Case{{1, 1, 1, 1, 1}, CHexaloResult::SMALL_JACKPOT, 0b11111},
                          Case{{0, 0, 1, 0, 0}, 0, 0b00011}, Case{{4, 0, 0, 0, 0}, 0, 0}}) {
        CHexaloResult result;
        result.winCredit = 777;
        result.symbols = Screen({2, 3, 4, 5, 6}, c.line, {3, 4, 5, 6, 7});
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.jackpotMode, c.jackpot);
        EXPECT_EQ(result.risingMask, c.rising);
        EXPECT_EQ(result.fullLineMask != 0, c.jackpot != 0);
        if (c.jackpot == 0) continue;
        EXPECT_EQ(result.listWin[0].winCredit, 777);
    }
}

// A run may start further right, so firstCell is 5 plus its first reel: {2, 2, 5, 5, 5} starts in
// cell 7. Its cells must be neighbours, so {5, 5, 2, 5, 5} wins nothing with its four 5s.
TEST(Fostrel, PaysNeighboursWhereverTheyBegin) {
    const SlotTables tables = MakeTables({0, 0, 0, 1, 0, 0, 0, 0}, 3);
    struct Case {
        std::vector<int> line;
        int score, firstCell;
    };
    for (const Case& c :
         {Case{{5, 5, 5, 5, 5}, 55, 5}, Case{{5, 5, 5, 5, 2}, 54, 5}, Case{{2, 5, 5, 5, 5}, 54, 6},
          Case{{2, 2, 5, 5, 5}, 53, 7}, Case{{5, 5, 2, 5, 5}, 0, 0}}) {
        CFostrelResult result;
        result.symbols = Screen({1, 2, 4, 6, 7}, c.line, {7, 6, 4, 2, 1});
        ProcessGameResult(tables, 100, result);
        ASSERT_EQ(result.listWin.size(), c.score ? 1u : 0u);
        if (c.score == 0) continue;
        EXPECT_EQ(result.listWin[0].score, c.score);
        EXPECT_EQ(result.listWin[0].winSymbols[0], c.firstCell);
    }

    CFostrelResult bells;  // never on a line
    // Symbol 3 has type 1. The four in the middle row and the one in cell 14 pay together as five,
    // and the line adds no 34 of its own.
    bells.symbols = Screen({1, 2, 4, 6, 7}, {3, 3, 3, 3, 5}, {7, 6, 4, 2, 3});
    ProcessGameResult(tables, 100, bells);
    ASSERT_EQ(bells.listWin.size(), 1u);
    EXPECT_EQ(bells.listWin[0].score, 35);
    EXPECT_EQ(bells.listWin[0].winSymbols.size(), 5u);
}

// Two leading wilds pay 82 and beat five of symbol 1 at 15, while a single wild has no score and
// joins the run. Two 9s have 92 in the table but, being of type FREESPIN, win no line. Five of
// symbol 10 reach the -1 entry with a credit of 0, so the cases tell a win by its count, not by
// its score.
TEST(Wexmoor, LeadingWildsPayAloneAndCloversSpoilLines) {
    SlotTables tables = MakeTables({0, 0, 0, 0, 0, 0, 0, 0, WILD, FREESPIN, 0}, 2);
    tables.scores[10].scores[5] = -1;
    struct Case {
        std::vector<int> line;
        int score, symbol, count;
    };
    for (const Case& c : {Case{{8, 8, 1, 1, 1}, 82, 8, 2}, Case{{1, 8, 1, 8, 2}, 14, 1, 4},
                          Case{{8, 1, 1, 1, 1}, 15, 1, 5}, Case{{1, 9, 1, 1, 1}, 0, 0, 0},
                          Case{{9, 9, 8, 1, 1}, 0, 0, 0}, Case{{10, 8, 10, 10, 10}, 0, 10, 5}}) {
        CWexmoor5Result result;
        result.symbols = Screen({3, 4, 5, 6, 7}, c.line, {4, 5, 6, 7, 3});
        ProcessGameResult(tables, 100, result);
        ASSERT_EQ(result.listWin.size(), c.count ? 1u : 0u);
        if (c.count == 0) continue;
        EXPECT_EQ(result.listWin[0].winCredit, c.score * 100);
        EXPECT_EQ(result.listWin[0].winSymbol, c.symbol);
        EXPECT_EQ(int(result.listWin[0].winSymbols.size()), c.count);
        EXPECT_EQ(result.grandJackpot, c.symbol == 10);
    }
}

// The second clover must land before the last reel to raise suspense: on reels 0 and 1 it starts
// at reel 3, on 0 and 3 at reel 4. The free games come from the first FREESPIN row: three of
// symbol 11 give 9 * 10 + 3 = 93, not 113.
TEST(Wexmoor, TwoCloversRaiseHopesAndThreeWin) {
    const SlotTables tables = MakeTables({0, 0, 0, 0, 0, 0, 0, 0, WILD, FREESPIN, 0, FREESPIN}, 2);
    struct Case {
        std::vector<int> middle, bottom;
        int firstSuspenseReel, freeGames;
    };
    for (const Case& c :
         {Case{{9, 9, 1, 2, 3}, {4, 5, 6, 7, 0}, 3, 0}, Case{{9, 1, 2, 9, 3}, {4, 5, 6, 7, 0}, 4, 0},
          Case{{1, 2, 3, 4, 9}, {4, 5, 6, 7, 9}, kNoSuspense, 0},
          Case{{1, 2, 9, 4, 9}, {4, 5, 9, 7, 9}, 3, 94},
          Case{{1, 2, 11, 4, 9}, {4, 5, 6, 7, 11}, kNoSuspense, 93}}) {
        CWexmoor5Result result;
        result.symbols = Screen({5, 6, 7, 0, 1}, c.middle, c.bottom);
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.firstSuspenseReel, c.firstSuspenseReel);
        EXPECT_EQ(result.freeGameCount, c.freeGames);
        EXPECT_EQ(result.listWin.size(), c.freeGames ? 1u : 0u);
    }
}
