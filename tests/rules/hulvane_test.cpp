/*
 * Checks a title that pays by ways instead of lines: the matching cells of neighbouring reels,
 * wilds included, are multiplied from the first reel on. The tests evaluate hand-made screens and
 * compare credits and masks, with free spins found in the same manner. The last test checks that a
 * record survives writing and reading.
 */
#include "titles/hulvane/rules.h"

#include <gtest/gtest.h>

namespace {

constexpr int W = 0, F = 1, A = 2, B = 3, C = 4, D = 5, E = 6;

// The parameter sets the entry for free-spin symbols on three reels; four and five reels keep 2
// and 3.
SlotTables MakeTables(int freespinPay) {
    SlotTables tables;
    tables.scores.push_back({"W", {}, WILD});
    tables.scores.push_back({"F", {0, 0, 0, freespinPay, 2, 3}, FREESPIN});
    for (int symbol = A; symbol <= E; symbol++)
        tables.scores.push_back({"", {0, 0, 0, 5, 20, 100}, PLAIN});
    return tables;
}

}  // namespace

TEST(HulvaneRules, EveryWayThroughNeighbouringReelsPays) {
    // In the first case A has 2 cells on reel 0, 2 on reel 1 and 1 on reel 2: 4 ways at 5 and a
    // bet of 10 make 200. In the last case reel 0 holds nothing but wilds, so no symbol starts a
    // way and nothing is won.
    struct {
        std::vector<int> symbols;
        int64_t credit;
        int mask;
    } cases[] = {
        // Two ways on the first reel, and the wild is one more on the second.
        {{A, A, A, C, D, A, W, D, C, D, B, E, E, C, D}, 5 * 4 * 10, 0b0000001100111},
        // Not on the third reel: the fourth doesn't count.
        {{A, A, D, A, D, B, C, E, C, D, B, E, E, C, D}, 0, 0},
        // Between wilds on the first reel, all three cells count.
        {{W, A, A, A, A, A, D, D, D, D, W, E, E, E, E}, 100 * 3 * 10, 0b10000111111},
        {{W, A, A, A, A, W, D, D, D, D, W, E, E, E, E}, 0, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.symbols));
        CHulvaneResult result;
        result.symbols = c.symbols;
        ProcessGameResult(MakeTables(1), 10, result);
        int64_t credit = 0;
        for (const LineWin& win : result.listWin)
            credit += win.winCredit;
        EXPECT_EQ(credit, c.credit);
        EXPECT_EQ(result.paylineMask, c.mask);
    }
}

TEST(HulvaneRules, EveryWildCountsButOnlyTheLastOneIsShown) {
    SlotTables tables = MakeTables(1);
    // E becomes a second wild. On reel 1 both W and A count, which gives two ways, but the W in
    // cell 1 is left out of winSymbols, while the E in cell 2, from the last wild row, is listed.
    tables.scores[E].type = WILD;
    CHulvaneResult result;
    result.symbols = {A, W, E, D, D, B, A, D, D, D, C, D, D, D, D};
    ProcessGameResult(tables, 10, result);
    ASSERT_EQ(result.listWin.size(), 3u);
    EXPECT_EQ(result.listWin[0].winCredit, 5 * 2 * 10);
    EXPECT_EQ(result.listWin[0].winSymbols, (std::vector{0, 6, 2}));
}

TEST(HulvaneRules, FreeSpinsAreWonLikeAnyOtherWay) {
    // The entry decides whether free spins are won, not how many: three reels give 10 with entry 1
    // and none with 0. The wild on reel 3 extends the first screen to four reels, whose entry 2
    // also gives 10.
    for (int pay : {0, 1}) {
        CHulvaneResult result;
        result.symbols = {F, A, B, W, A, B, F, B, C, C, C, D, F, D, D};
        ProcessGameResult(MakeTables(pay), 1, result);
        EXPECT_EQ(result.freeGameCount, 10);  // over four reels
        EXPECT_EQ(result.freespinSymbolMask, 0b111);
        EXPECT_EQ(result.specialSymbolMask, 0b1111);
        EXPECT_EQ(result.wildCount, 1);
        result = {};
        result.symbols = {F, A, B, A, A, B, F, B, C, C, C, D, F, D, D};
        ProcessGameResult(MakeTables(pay), 1, result);
        EXPECT_EQ(result.freeGameCount, pay * 10);
    }
}

TEST(HulvaneRules, RecordsReadAsTheyWereWritten) {
    CHulvaneResult written, read;
    written.symbols = {F, A, B, W, A, B, F, B, C, C, C, D, F, D, D};
    written.winCredit = 5'000'000'000;
    written.gageValue = 100;
    written.jackpotMode = CHulvaneResult::JACKPOT_GRAND;
    written.hotTimeEnabled = true;
    std::vector<int64_t> values;
    WriteResult(written, values);
    ASSERT_EQ(int(values.size()), CHulvaneResult::kValues);
    ReadResult(values, read);
    EXPECT_EQ(read.symbols, written.symbols);
    EXPECT_EQ(read.winCredit, written.winCredit);
    EXPECT_EQ(read.gageValue, 100);
    EXPECT_EQ(read.jackpotMode, CHulvaneResult::JACKPOT_GRAND);
    EXPECT_TRUE(read.hotTimeEnabled && !read.isFreespin);

    // The last of these would pass as 1 if it were cut to 32 bits before the check.
    for (int64_t unknownKind : {-1LL, 5LL, (1LL << 32) + 1}) {
        values[CHulvaneResult::kValues - 2] = unknownKind;
        ReadResult(values, read);
        EXPECT_EQ(read.jackpotMode, 0) << unknownKind;
    }
}
