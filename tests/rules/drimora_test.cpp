/*
 * Checks a title that pays by how many cells show a symbol, wherever they stand, and the reading
 * of its answer. The pay table encodes symbol and count in the score, so a wrong win shows which
 * of the two was mistaken. The first test evaluates screens given as digits; the second reads a
 * flat list of values and evaluates nothing.
 */
#include <gtest/gtest.h>

#include "titles/drimora/rules.h"

namespace {

// Symbol s pays s * 100 + count, but five of symbol 6 pay nothing. The symbols 0 to 2 are the jackpots.
SlotTables MakeCountTables() {
    SlotTables tables;
    for (int symbol = 0; symbol < 9; symbol++) {
        SymbolScore& row = tables.scores.emplace_back();
        row.type = symbol < 3 ? symbol + 1 : symbol == 4 ? 4 : 0;
        for (int count = 5; count <= 15; count++)
            row.scores[size_t(count)] = symbol * 100 + count;
    }
    // In "555553333366666" the five 6s therefore add neither a win nor their cells to the mask.
    tables.scores[6].scores[5] = 0;
    return tables;
}

}  // namespace

TEST(Drimora, PaysByCountAndFindsJackpotsAndSuspense) {
    struct Case {
        std::string screen;
        std::vector<int> scores;
        int cells, jackpot, sreel;
    };
    // A screen full of one symbol expects no win and the mask 0x7fffffff, which is wider than the
    // fifteen cells. Symbol 1 also sets jackpotMode to 2, its type, while symbol 4 sets none.
    const Case cases[] = {
        {"333553335501246", {306}, 0b00000'00111'00111, 0, 2},
        {"555553333366666", {305, 505}, 0b00000'11111'11111, 0, 0},
        {"440124401244012", {406}, 0b00011'00011'00011, 0, 1},
        {"440414404123561", {406}, 0b00000'01011'01011, 0, 3},
        {"888808888188882", {812}, 0b01111'01111'01111, 0, 0},
        {"111111111111111", {}, 0x7fffffff, 2, 1},
        {"444444444444444", {}, 0x7fffffff, 0, 1},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.screen);
        CDrimoraResult result;
        for (char symbol : c.screen)
            result.symbols.push_back(symbol - '0');
        ProcessGameResult(MakeCountTables(), 2000, result);
        ASSERT_EQ(result.listWin.size(), c.scores.size());
        for (size_t i = 0; i < c.scores.size(); i++)
            EXPECT_EQ(result.listWin[i].winCredit, 2000 * c.scores[i]);
        EXPECT_EQ(result.paylineMask, c.cells);
        EXPECT_EQ(result.jackpotMode, c.jackpot);
        EXPECT_EQ(result.sreel, c.sreel);
    }
}

TEST(Drimora, ReadsTheNewMaskBeforeTheOldOne) {
    // The order is the win, the free-spin flag, fifteen symbols, the new mask 7, the symbol index
    // 4, the old mask 3, the free games 2 and the hot time 0.
    const int64_t values[CDrimoraResult::kValues] = {900, 1, 1, 2, 3, 4, 5, 6, 0, 1, 2,
                                                     3,   4, 5, 6, 0, 1, 7, 4, 3, 2, 0};
    CDrimoraResult result;
    ReadResult(values, result);
    EXPECT_EQ(result.winCredit, 900);
    EXPECT_TRUE(result.isFreespin);
    EXPECT_EQ(result.symbols[0], 1);  // a held cell keeps the server's symbol
    EXPECT_EQ(result.newFreespinMask, 7);
    EXPECT_EQ(result.freespinSymbolIndex, 4);
    EXPECT_EQ(result.oldFreespinMask, 3);
    EXPECT_EQ(result.freeGameCount, 2);
    EXPECT_FALSE(result.hotTimeEnabled);
}
