/*
 * Checks line wins with wilds, the bonus symbol that covers reels in free spins, the free spins
 * won by wilds anywhere, and the round trip of a record. MakeTables gives ten identical lines, so
 * one run brings ten wins, and Show gives a screen whose middle row the test chooses. The flags of
 * a result are set before it is evaluated, because the evaluation reads them and writes its wins
 * into the same object.
 */
#include "titles/elvindra/rules.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// The values are also the row numbers in MakeTables, so its rows must be pushed in this order; 5
// to 9 are plain symbols without a name.
constexpr int W = 0, A = 1, B = 2, C = 3, D = 4, RING = 10;

// A pays from two cells on, the others from three; all lines run along the middle row.
SlotTables MakeTables(int wildPay) {
    SlotTables tables;
    tables.scores.push_back({"W", {0, 0, 0, wildPay, 200, 2000}, WILD});
    tables.scores.push_back({"A", {0, 0, 5, 10, 20, 100}, PLAIN});
    for (int symbol = B; symbol < RING; symbol++)
        tables.scores.push_back({"", {0, 0, 0, 4, 8, 40}, PLAIN});
    tables.scores.push_back({"RING", {0, 0, 0, 3, 30, 300}, FREESPIN});
    CPayline5x3 middle;
    middle.Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    tables.paylines.assign(10, middle);
    return tables;
}

// The list must hold no more than five symbols, or it would run on into the bottom row.
CExpandingResult Show(const std::vector<int>& middle) {
    CExpandingResult result;
    result.symbols = {D, C, D, C, D, 0, 0, 0, 0, 0, D, C, D, C, D};
    std::ranges::copy(middle, result.symbols.begin() + 5);
    return result;
}

}  // namespace

// Leading wilds compete with the run they open: three W at 50 beat four A at 20. In {W, W, A, A,
// B} two W pay 0, so the four A win. {A, W, B, B, B} stops at the first B and pays 5 for two A.
TEST(ExpandingRules, PayLinesFromTheLeft) {
    struct {
        std::vector<int> line;
        int wildPay, symbol, count, score;
    } cases[] = {
        {{W, W, W, A, B}, 50, W, 3, 50},   {{W, W, W, A, B}, 20, A, 4, 20},  // on a tie the run stays
        {{W, W, A, A, B}, 50, A, 4, 20},   {{W, A, W, A, A}, 50, A, 5, 100}, {{A, W, B, B, B}, 50, A, 2, 5},
        {{W, W, W, W, W}, 50, W, 5, 2000}, {{B, W, A, B, B}, 50, -1, 0, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.line));
        CExpandingResult result = Show(c.line);
        ProcessGameResult(MakeTables(c.wildPay), 100, result);
        if (c.score == 0) {
            EXPECT_TRUE(result.listWin.empty());
            continue;
        }
        // There may be more than ten, because three wilds on the screen add a free-spin win behind
        // the lines.
        ASSERT_GE(result.listWin.size(), 10u);
        EXPECT_EQ(result.listWin[0].winSymbol, c.symbol);
        EXPECT_EQ(int(result.listWin[0].winSymbols.size()), c.count);
        EXPECT_EQ(result.listWin[0].winCredit, c.score * 100);
    }
}

// The bonus symbol needs as many reels as its row needs cells, and they need not be neighbours: A
// on reels 1 and 4 pays 5. B on two reels pays 0; the mask still shows both, but bonusWinCredit
// drops from 400 to 0.
TEST(ExpandingRules, TheBonusSymbolCoversReelsWhenItStandsOnEnough) {
    struct {
        int bonusSymbol;
        std::vector<int> middle;
        int score, expandMask;
    } cases[] = {
        {B, {B, D, B, C, B}, 4, 0b10101}, {B, {B, D, B, C, C}, 0, 0b00101}, {A, {C, A, D, C, A}, 5, 0b10010}};
    for (const auto& c : cases) {
        CExpandingResult result = Show(c.middle);
        result.isFreespin = true;
        result.bonusSymbol = c.bonusSymbol;
        result.bonusWinCredit = 400;
        ProcessGameResult(MakeTables(50), 100, result);
        EXPECT_EQ(result.bonusScore, c.score);
        EXPECT_EQ(result.GetExpandMask(), c.expandMask);
        EXPECT_EQ(result.bonusWinCredit, c.score ? 400 : 0);
        EXPECT_TRUE(result.listWin.empty());  // no line pays for it besides
    }
}

// The expected onSreel is one above the first wild's reel, and 0 for a single wild or for two on
// the last reel. Six wilds win the same 10 free spins as three.
TEST(ExpandingRules, WildsAnywhereWinFreeSpinsAndRaiseHopes) {
    struct {
        std::vector<int> cells;
        int freeSpins, onSreel;
    } cases[] = {{{0, 7}, 0, 1}, {{1, 3}, 0, 2},      {{4, 9}, 0, 0},
                 {{2}, 0, 0},    {{0, 7, 14}, 10, 1}, {{0, 1, 2, 3, 4, 14}, 10, 1}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.cells));
        CExpandingResult result = Show({B, C, D, B, C});
        for (int cell : c.cells)
            result.symbols[size_t(cell)] = W;
        ProcessGameResult(MakeTables(50), 1, result);
        EXPECT_EQ(result.freeGameCount, c.freeSpins);
        EXPECT_EQ(result.onSreel, c.onSreel);
        if (c.freeSpins == 0) continue;
        EXPECT_EQ(result.listWin.back().paylineIndex, -1);
        EXPECT_EQ(result.listWin.back().winSymbols, c.cells);
    }
}

// In the first two cases B acts as a wild: {B, A, B, B, C} is four of A, and the three B win the
// free spins. A ring of type PLAIN stays ordinary even with the extra bet, so the run of A ends
// after two.
TEST(ExpandingRules, WildsAndRingsAreKnownByTheirTypes) {
    struct {
        int typeOfB, typeOfRing;
        bool extraBet;
        std::vector<int> line;
        int count, freeSpins;
    } cases[] = {
        {WILD, PLAIN, false, {B, A, B, B, C}, 4, 10},
        {FREESPIN, PLAIN, true, {B, A, B, B, C}, 4, 10},
        {PLAIN, PLAIN, true, {A, A, RING, RING, RING}, 2, 0},
    };
    for (const auto& c : cases) {
        SlotTables tables = MakeTables(50);
        tables.scores[B].type = c.typeOfB;
        tables.scores[RING].type = c.typeOfRing;
        CExpandingResult result = Show(c.line);
        result.extraBetOn = c.extraBet;
        FindExpandingWins(tables, 1, kElvindraRule, result);
        ASSERT_FALSE(result.listWin.empty());
        EXPECT_EQ(int(result.listWin[0].winSymbols.size()), c.count);
        EXPECT_EQ(result.freeGameCount, c.freeSpins);
    }
}

TEST(ExpandingRules, RecordsReadAsTheyWereWritten) {
    CExpandingResult written = Show({A, B, C, D, W}), read;
    // Both amounts exceed 32 bits, so a narrowing in writing or reading would show in their
    // difference.
    written.winCredit = 5'000'000'000;
    written.bonusWinCredit = 4'000'000'000;
    written.isFreespin = written.hotTimeEnabled = true;
    written.bonusSymbol = 7;
    std::vector<int64_t> values;
    WriteResult(written, values);
    EXPECT_EQ(int(values.size()), CExpandingResult::kValues);
    ReadResult(values, read);
    EXPECT_EQ(read.GetWinCreditOnly(), 1'000'000'000);
    EXPECT_EQ(read.symbols, written.symbols);
    EXPECT_EQ(read.bonusSymbol, 7);
    EXPECT_TRUE(read.isFreespin && read.hotTimeEnabled);
    CExpandingResult none;
    // An empty answer must leave -1, since 0 would name a real symbol, W.
    ReadResult({}, none);
    EXPECT_EQ(none.bonusSymbol, -1);
}

TEST(ElvindraRules, RingsCountWithTheExtraBetOnly) {
    for (bool extraBet : {false, true}) {
        CElvindraResult line;
        // The assignment replaces the whole base part, extraBetOn included, so the flag has to be
        // set after it.
        static_cast<CExpandingResult&>(line) = Show({RING, A, A, B, C});
        line.extraBetOn = extraBet;
        ProcessGameResult(MakeTables(50), 1, line);
        EXPECT_EQ(line.listWin.size(), extraBet ? 10u : 0u);
        EXPECT_EQ(line.paylineMask, extraBet ? 0b111 << 5 : 0);

        CElvindraResult series;
        // With the extra bet, W and the rings in cells 9 and 12 make three wilds. They also add
        // reels 2 and 4 to the B on reel 0, and three reels pay 4. Without it, W alone brings the
        // count to two reels, which pay nothing.
        static_cast<CExpandingResult&>(series) = Show({B, C, D, D, RING});
        series.symbols[2] = W;
        series.symbols[12] = RING;
        series.extraBetOn = extraBet;
        series.isFreespin = true;
        series.bonusSymbol = B;
        ProcessGameResult(MakeTables(50), 1, series);
        EXPECT_EQ(series.freeGameCount, extraBet ? 10 : 0);
        EXPECT_EQ(series.bonusScore, extraBet ? 4 : 0);
        EXPECT_EQ(series.FindBonusSymbolInReel(4),
                  extraBet ? CExpandingResult::BY_RING : CExpandingResult::NOT_EXPANDED);
        EXPECT_TRUE(series.listWin.empty());  // the free games are all that the wilds win
    }
}
