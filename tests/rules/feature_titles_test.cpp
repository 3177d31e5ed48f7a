// Qaltimo and Rondelo, whose answers say more than the symbols: a multiplier, and the reels that turn wild.
#include <gtest/gtest.h>

#include <string_view>

#include "titles/qaltimo/rules.h"
#include "titles/rondelo/rules.h"

namespace {

// Symbol s pays s * 10 + count, and the wild 500 + count. The only line runs along the middle row.
SlotTables MakeThirteenRows(int wild, int freespin, int firstScore) {
    SlotTables tables;
    for (int symbol = 0; symbol < 13; symbol++) {
        SymbolScore& row = tables.scores.emplace_back();
        row.type = symbol == wild ? WILD : symbol == freespin ? FREESPIN : PLAIN;
        for (int count = firstScore; count <= 5; count++)
            row.scores[size_t(count)] = (symbol == wild ? 500 : symbol * 10) + count;
    }
    tables.paylines.emplace_back().Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    return tables;
}

// The symbols stand as hexadecimal digits, between the win with its flag and the title's own values.
template <class Result>
Result Evaluate(const SlotTables& tables, bool isFree, std::string_view screen, std::vector<int64_t> own) {
    std::vector<int64_t> values{900, isFree};
    for (char digit : screen)
        if (digit != ' ') values.push_back(digit >= 'a' ? digit - 'a' + 10 : digit - '0');
    values.insert(values.end(), own.begin(), own.end());
    Result result;
    ReadResult(values, result);
    ProcessGameResult(tables, 100, result);
    return result;
}

}  // namespace

TEST(Qaltimo, PaysLinesAndCountsFreeSpinSymbols) {
    struct Case {
        const char* screen;
        int score, cells, freeGames, suspense;
    };
    const Case cases[] = {
        {"12345 b7b77 12345", 75, 0b11111'00000, 0, kNoSuspense},
        {"12345 bb771 12345", 502, 0b00011'00000, 0, kNoSuspense},
        {"12345 77c77 12345", 72, 0b00011'00000, 0, kNoSuspense},
        {"c2345 bc777 12345", 0, 0b00010'00001, 0, 3},
        {"c23c5 67890 1234c", 0, 0b10000'00000'01001, 12, 4},
        {"1234c 67890 1234c", 0, 0b10000'00000'10000, 0, kNoSuspense},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.screen);
        auto result = Evaluate<CQaltimoResult>(MakeThirteenRows(11, 12, 2), false, c.screen, {5, 1, 2});
        EXPECT_EQ(result.listWin.front().winCredit, c.score * 100);
        EXPECT_EQ(result.paylineMask, c.cells);
        EXPECT_EQ(result.freeGameCount, c.freeGames);
        EXPECT_EQ(result.firstSuspenseReel, c.suspense);
        EXPECT_EQ(result.multipler, 5);
        EXPECT_TRUE(result.multiplerOn);
        EXPECT_FALSE(result.hotTimeEnabled);  // Only the value 1 sets it.
    }
}

TEST(Rondelo, TurnsCoveredCellsWildOnceTwoReelsCount) {
    struct Case {
        bool isFree;
        std::vector<int64_t> own;  // These are the mask, five modes, the free games and the hot time.
        int wildCells, score, winReels;
    };
    const Case cases[] = {
        {false, {0b01110, 0, 0, 0, 1, 0, 8, 2}, 0b00110'00110'01110, 73, 0b00111},
        {false, {0b11110, 0, 0, 0, 2, 4, 8, 2}, 0b10110'11110'01110, 75, 0b11111},
        {false, {0b11110, 0, 0, 0, 3, 7, 8, 2}, 0b01110'00110'00110, 73, 0b00111},
        {false, {0b01110, 0, 0, 2, 4, 0, 8, 2}, 0, 0, 0},
        {true, {0b00110, 0, 1, 3, 0, 0, 8, 2}, 0b00110'00110'00110, 73, 0b00111},
        {true, {0b100010, 0, 3, 0, 0, 0, 8, 2}, 0, 0, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(&c - cases);
        auto result =
            Evaluate<CRondeloResult>(MakeThirteenRows(0, 1, 3), c.isFree, "12345 78156 23456", c.own);
        int wildCells = 0;
        for (size_t cell = 0; cell < result.swapSymbols.size(); cell++)
            wildCells |= (result.swapSymbols[cell] == CRondeloResult::kWild) << cell;
        EXPECT_EQ(wildCells, c.wildCells);
        EXPECT_EQ(result.listWin.empty() ? 0 : result.listWin[0].score, c.score);
        EXPECT_EQ(result.winReelMask, c.winReels);
        EXPECT_EQ(result.firstSuspenseReel, 3);  // A covered free-spin symbol counts too.
        EXPECT_EQ(result.freeGameCount, 8);
        EXPECT_TRUE(result.hotTimeEnabled);
    }
}
