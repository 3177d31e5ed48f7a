// Mirtago and Talvor, whose pay tables are tried row by row.
#include <gtest/gtest.h>

#include "titles/mirtago/rules.h"
#include "titles/talvor/rules.h"

namespace {

// Runs one payline through a title's rules with a bet of 1, for either result type.
template <class Result>
Result Payline(const SlotTables& tables, const std::vector<int64_t>& symbols, int wheel = 6) {
    Result result;
    result.winCredit = 1;
    ReadPayline(symbols, 7, result);  // -1 stands between two symbols
    // Result types without a wheelSymbol skip this line at compile time, so one template serves
    // both titles.
    if constexpr (requires { result.wheelSymbol; }) result.wheelSymbol = wheel;
    ProcessGameResult(tables, 1, result);
    return result;
}

}  // namespace

TEST(Mirtago, TheFirstRowThatFitsWins) {
    SlotTables tables;
    // Symbols are indexes into scores, so it needs a place for each one up to 10, the highest
    // wild.
    tables.scores.resize(11);
    for (size_t symbol = 7; symbol < 11; symbol++)
        tables.scores[symbol].type = WILD;
    for (size_t seven : {0, 1})
        tables.scores[seven].scores[2] = 4;  // in group 4 of the second kind
    // The order matters, as {0, 0, 0} fits both row 3 and row 13 and must get 3. Each need is a
    // symbol and how many of it; for kind 2 it is a group, so {0, 1, 0} makes three of group 4.
    tables.payRows = {{.number = 0, .shown = 3, .needs = {{{10, 3}}}, .score = 2000},
                      {.number = 3, .shown = 3, .needs = {{{0, 3}}}, .score = 40},
                      {.number = 13, .takesWilds = true, .shown = 3, .needs = {{{0, 3}}}, .score = 40},
                      {.number = 20, .takesWilds = true, .shown = 3, .needs = {{{2, 2}, {3, 1}}}, .score = 9},
                      {.number = 10, .kind = 2, .shown = 3, .needs = {{{4, 3}}}, .score = 3},
                      {.number = 11, .kind = -1, .shown = 3, .needs = {{{0, 3}}}}};  // of no known kind
    struct Case {
        std::vector<int64_t> line;
        int row, mask, chain;
    };
    // The row is its number, not its index, and -1 means no win. The chain counts wilds from the
    // left and stops at the first other symbol: {7, 8, 4} has 2 without winning, {2, 2, 8} has 0
    // although its wild completes row 20.
    for (const Case& c : {Case{{10, 10, 10}, 0, 7, 3}, Case{{0, 0, 0}, 3, 7, 0}, Case{{7, 0, 0}, 13, 7, 1},
                          Case{{2, 2, 8}, 20, 7, 0}, Case{{0, 1, 0}, 10, 7, 0}, Case{{0, -1, 0}, -1, 0, 0},
                          Case{{7, 8, 4}, -1, 0, 2}}) {
        auto result = Payline<CMirtagoResult>(tables, c.line);
        EXPECT_EQ(result.rowNumber, c.row) << testing::PrintToString(c.line);
        EXPECT_EQ(result.winMask, c.mask);
        EXPECT_EQ(result.chain, c.chain);
    }
}

TEST(Talvor, WildsJoinButWinOnlyAsThemselves) {
    SlotTables tables;
    tables.scores.resize(15);
    tables.scores[5].type = WILD;
    // The three bars share partner 1, which the row of kind 1 asks for; {1, 3, 5} fits it with the
    // wild as the third.
    for (size_t bar : {1, 2, 3})
        tables.scores[bar].partner = 1;
    tables.payRows = {{.number = 7, .needs = {{{5, 3}}}},
                      {.number = 6, .needs = {{{4, 3}}}},
                      {.number = 1, .kind = 1, .needs = {{{1, 3}}}},
                      {.number = 0, .needs = {{{0, 2}}}}};
    struct Case {
        std::vector<int64_t> line;
        int row, mask, chain, bonus;
    };
    // In {0, -1, 5} the wild makes the second 0 and the gap stays out of the mask, giving 0b101.
    // Here symbol 4 counts for the chain as well as the wild, and a chain of 3 brings the bonus
    // symbol. 99 lies beyond the 15 symbols and must simply match nothing.
    for (const Case& c :
         {Case{{5, 5, 5}, 7, 7, 3, 6}, Case{{4, 5, 4}, 6, 7, 3, 6}, Case{{1, 3, 5}, 1, 7, 0, -1},
          Case{{0, -1, 5}, 0, 5, 0, -1}, Case{{4, -1, 4}, -1, 0, 1, -1}, Case{{1, 99, 3}, -1, 0, 0, -1}}) {
        auto result = Payline<CTalvorResult>(tables, c.line);
        EXPECT_EQ(result.rowNumber, c.row) << testing::PrintToString(c.line);
        EXPECT_EQ(result.winMask, c.mask);
        EXPECT_EQ(result.chain, c.chain);
        EXPECT_EQ(result.GetBonusSymbol(), c.bonus);
    }
}
