// The titles on a 3 x 3 grid.
#include <gtest/gtest.h>

#include "rules/jackpot_grid_rules.h"
#include "titles/pellomar/rules.h"

namespace {

// Symbols 0 special, 1 jackpot, 2 free spins, 3 and on plain: three pay 5, four twice that, five three times.
SlotTables MakeTables() {
    SlotTables tables;
    for (int type : std::vector<int>{SPECIAL, WILD, FREESPIN, 0, 0, 0, 0, 0, 0})
        tables.scores.push_back({"", {0, 0, 0, 5, 2, 3, 4}, type});
    return tables;
}

}  // namespace

TEST(Grid, ASymbolPaysInEveryColumnAndInEveryRow) {
    struct Case {
        std::vector<int> symbols;
        int64_t credit;  // of symbol 3
        int mask;
    };
    // A symbol must stand in all three columns or in all three rows, and doing both doubles the
    // pay. {3, 4, 5, 6, 3, 7, 8, 4, 3} does both with three cells: 5 * 2 * 100 = 1000. The second
    // case does so with five and a full row: 5 * (3 + 1) * 2 * 100 = 4000. Cells 0, 6 and 7 miss
    // column 2 and row 1 and pay nothing. Symbols 0 and 1 have jackpot types and do not pay this
    // way.
    const std::vector<Case> cases = {
        {{3, 3, 3, 4, 5, 6, 7, 8, 4}, 500, 0b000000111},
        {{3, 3, 3, 3, 4, 5, 3, 6, 7}, 4000, 0b001001111},  // five, with a full row and a full column
        {{3, 4, 5, 6, 3, 7, 8, 4, 3}, 1000, 0b100010001},
        {{3, 3, 3, 4, 5, 3, 6, 7, 8}, 1000, 0b000100111},  // four in columns only
        {{3, 4, 5, 3, 6, 7, 4, 3, 8}, 500, 0b010001001},   // in rows only
        {{3, 3, 3, 3, 3, 4, 5, 6, 7}, 2000, 0b000011111},  // five with a full row: 5 x (3 + 1)
        {{3, 4, 3, 5, 3, 6, 3, 7, 3}, 3000, 0b101010101},  // five without one: twice 5 x 3
        {{3, 3, 3, 3, 3, 3, 4, 5, 6}, 2000, 0b000111111},  // six have no such bonus: 5 x 4
        {{3, 4, 5, 6, 7, 8, 3, 3, 4}, 0, 0},
        {{0, 0, 0, 4, 5, 6, 7, 8, 4}, 0, 0},
        {{1, 1, 1, 4, 5, 6, 7, 8, 4}, 0, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.symbols));
        GridScreen screen;
        screen.symbols = c.symbols;
        FindGridWins(MakeTables(), CPellomarResult::kJackpotTypes, 100, screen);
        EXPECT_EQ(screen.paylineMask, c.mask);
        ASSERT_EQ(screen.listWin.size(), c.credit ? 1u : 0u);
        if (c.credit == 0) continue;
        EXPECT_EQ(screen.listWin[0].winCredit, c.credit);
    }
}

TEST(Grid, JackpotSymbolsWinWhatTheServerPaysBesides) {
    GridScreen screen;
    screen.symbols = {1, 0, 1, 3, 3, 3, 1, 0, 1};
    // The three 3s account for 500 of this amount, and the six jackpot symbols in the outer rows
    // get the remaining 89'500.
    screen.winCredit = 90'000;
    FindGridWins(MakeTables(), CPellomarResult::kJackpotTypes, 100, screen);
    ASSERT_EQ(screen.listWin.size(), 2u);
    EXPECT_EQ(screen.listWin[1].winCredit, 89'500);
    EXPECT_EQ(screen.listWin[1].GetWinSlotMask(), 0b111000111);
    EXPECT_EQ(FindJackpotMode(CountJackpotSymbols(MakeTables(), CPellomarResult::kJackpotTypes, screen)),
              GridScreen::JACKPOT6);

    GridScreen four;
    // Four jackpot symbols pay a fixed 6000 at a bet of 100, which makes the total bet 3000, and
    // they set no jackpot mode.
    four.symbols = {1, 0, 4, 5, 6, 7, 1, 0, 8};
    FindGridWins(MakeTables(), CPellomarResult::kJackpotTypes, 100, four);
    ASSERT_EQ(four.listWin.size(), 1u);
    EXPECT_EQ(four.listWin[0].winCredit, 6000) << "twice the total bet";
    EXPECT_EQ(FindJackpotMode(4), 0);
    EXPECT_EQ(FindJackpotMode(9), GridScreen::JACKPOT);
}

TEST(Wendrix, OnlyTheLastRowOfItsTypeIsTheJackpotSymbol) {
    SlotTables tables = MakeTables();
    // Rows 0 and 1 now share the type WILD, and the later one is the jackpot symbol. The three 0s
    // therefore pay 500 as an ordinary symbol; counted with the two 1s they would make five.
    tables.scores[0].type = WILD;
    CWendrixResult result;
    result.symbols = {0, 0, 0, 1, 1, 4, 5, 6, 7};
    ProcessGameResult(tables, 100, result);
    EXPECT_EQ(result.jackpotMode, 0);
    ASSERT_EQ(result.listWin.size(), 1u);
    EXPECT_EQ(result.listWin[0].winCredit, 500);
}

TEST(Pellomar, HeldCellsShowTheSpecialSymbol) {
    // The two masks stand behind the nine symbols. The new mask covers cells 0 and 4, where the
    // sent 2 and 8 become 0. Left as sent, the 2s in cells 0, 3 and 7 would be three free-spin
    // symbols.
    const int64_t values[CPellomarResult::kValues] = {700, 1, 2, 3, 4, 2, 8, 6, 7, 2, 5, 0b1, 0b10001, 4, 2};
    CPellomarResult read;
    ReadResult(values, read);
    ProcessGameResult(MakeTables(), 100, read);
    EXPECT_EQ(read.winCredit, 700);
    EXPECT_EQ(read.symbols, (std::vector{0, 3, 4, 2, 0, 6, 7, 2, 5}));
    EXPECT_EQ(read.oldFreespinMask, 0b1);
    EXPECT_EQ(read.newFreespinMask, 0b10001);
    EXPECT_EQ(read.jackpotMode, GridScreen::JACKPOT7) << "the answer says it, not the symbols";
    EXPECT_TRUE(read.isFreespin && read.hotTimeEnabled);
    EXPECT_EQ(read.freeGameCount, 0) << "two free-spin symbols are left";
}

TEST(Pellomar, TheLastFreeSpinRowSaysHowManyGamesAreWon) {
    SlotTables tables = MakeTables();
    // The entry 99 would show up if six cells were not capped at five. The entries are numbers of
    // games, not factors, and the cells need not cover the columns or rows: cells 0, 2, 6 and 8
    // leave out the middle ones and still win 10.
    tables.scores[8] = {"", {0, 0, 0, 7, 10, 15, 99}, FREESPIN};
    struct Case {
        std::vector<int> symbols;
        int games, mask;
        int64_t credit;
    };
    const Case cases[] = {
        {{8, 8, 8, 3, 4, 5, 6, 7, 3}, 7, 0b000000111, 0},
        {{8, 3, 8, 4, 5, 6, 8, 7, 8}, 10, 0b101000101, 0},
        {{8, 8, 8, 8, 8, 8, 3, 4, 5}, 15, 0b000111111, 0},   // More than five count as five.
        {{2, 2, 2, 3, 4, 5, 6, 7, 3}, 0, 0b000000111, 500},  // The earlier row of that type is ordinary.
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.symbols));
        CPellomarResult result;
        result.symbols = c.symbols;
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.freeGameCount, c.games);
        EXPECT_EQ(result.paylineMask, c.mask);
        ASSERT_EQ(result.listWin.size(), 1u);
        EXPECT_EQ(result.listWin[0].winCredit, c.credit);
    }
}

TEST(Wendrix, TheJackpotStandsBehindTheSymbols) {
    CWendrixResult read;
    // Behind the nine symbols come the jackpot, the hot time 1 and the 10 free games.
    ReadResult(std::vector<int64_t>{700, 1, 1, 3, 4, 5, 6, 7, 8, 2, 2, GridScreen::JACKPOT8, 1, 10}, read);
    EXPECT_EQ(read.winCredit, 700);
    EXPECT_EQ(read.symbols, (std::vector{1, 3, 4, 5, 6, 7, 8, 2, 2}));
    EXPECT_TRUE(read.isFreespin && read.hotTimeEnabled && read.IsGreateWin());
    EXPECT_EQ(read.freeGameCount, 10);
}

TEST(Grid, OnlyATitlesOwnTypesAreJackpotSymbols) {
    CWendrixResult result;
    // Symbol 0 has type SPECIAL, a jackpot type for Pellomar but not here. Its cells 0, 1, 2, 4
    // and 7 reach the three columns, so they win.
    result.symbols = {0, 0, 0, 4, 0, 5, 6, 0, 7};  // five of type 3
    ProcessGameResult(MakeTables(), 0, result);
    EXPECT_EQ(result.jackpotMode, 0);
    EXPECT_EQ(result.paylineMask, 0b010010111) << "they win as ordinary ones, also at a spectator's bet of 0";
}
