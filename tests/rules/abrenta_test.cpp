/*
 * Checks how ProcessGameResult reads a screen of 15 cells, stored row by row with five reels to a
 * row. The tables are made up so that a score names its symbol and count. All paylines are the
 * same middle row, cells 5 to 9, so a win appears once for each line and looking at the first is
 * enough.
 */
#include "titles/abrenta/rules.h"

#include <gtest/gtest.h>

namespace {

constexpr int M = 8, F = 9, W = 10;  // special, free spin, wild

// Symbol s pays s * 10 + count; symbol 3 has no pay for three. All lines run along the middle row.
SlotTables MakeTables() {
    SlotTables tables;
    for (int symbol = 0; symbol <= W; symbol++) {
        int first = symbol * 10;
        // The place in the list is the number of symbols in the run: symbol 4 four times pays 44,
        // wild five times 105.
        tables.scores.push_back({"", {0, 0, 0, symbol == 3 ? 0 : first + 3, first + 4, first + 5}, PLAIN});
    }
    tables.scores[M].type = SPECIAL;
    tables.scores[F].type = FREESPIN;
    // Free-spin symbols pay for a run of four and for nothing else.
    tables.scores[F].scores = {0, 0, 0, 0, 94, 0};
    tables.scores[W].type = WILD;
    CPayline5x3 middle;
    middle.Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    tables.paylines.assign(kAbrentaLines, middle);
    return tables;
}

CAbrentaResult Read(std::vector<int> symbols) {
    static const SlotTables tables = MakeTables();
    CAbrentaResult result;
    result.symbols = std::move(symbols);
    // The 500 is what one point of score is worth, so a score of 44 wins 22,000.
    ProcessGameResult(tables, 500, result);
    return result;
}

// The other rows hold symbol 0, which can't affect a line here.
CAbrentaResult ReadMiddle(const std::vector<int>& line) {
    std::vector<int> symbols(15, 0);
    std::ranges::copy(line, symbols.begin() + 5);
    return Read(symbols);
}

}  // namespace

TEST(Abrenta, PaysLines) {
    struct Case {
        std::vector<int> line;
        int score;
        std::vector<int> cells;
        const char* why;
    };
    // The cells are listed in the order of counting. In {2, 4, M, W, M} the run goes from the
    // right through cells 9, 8 and 7 and stops at the 4: three special symbols, 83. In {3, 3, W,
    // M, M} the left run of three pays nothing, yet it keeps the right one from being counted.
    const Case cases[] = {
        {{W, 4, 4, W, 5}, 44, {5, 6, 7, 8}, "leading wilds take the first other symbol"},
        {{W, W, W, W, W}, 105, {5, 6, 7, 8, 9}, "wilds alone pay as wilds"},
        {{2, 4, M, W, M}, 83, {9, 8, 7}, "special symbols pay from the right"},
        {{4, 6, W, W, W}, 83, {9, 8, 7}, "even when all of them are wilds"},
        {{F, M, M, M, M}, 84, {9, 8, 7, 6}, "the leftmost reel never counts from the right"},
        {{M, M, M, M, M}, 85, {5, 6, 7, 8, 9}, "from the left when it can"},
        {{3, 3, W, M, M}, 0, {}, "a left run of three decides the line, paying or not"},
        {{W, F, F, F, 1}, 94, {5, 6, 7, 8}, "wilds stand in for free-spin symbols too"},
        {{F, F, F, F, 1}, 0, {}, "but these never begin a line"},
        {{1, 1, 2, 1, 1}, 0, {}, "two are no run"},
    };
    for (const Case& c : cases) {
        CAbrentaResult result = ReadMiddle(c.line);
        ASSERT_EQ(result.listWin.size(), c.score ? kAbrentaLines : 0) << c.why;
        if (c.score == 0) continue;
        const CAbrentaWinInfo& win = result.listWin[0];
        EXPECT_EQ(win.score, c.score) << c.why;
        EXPECT_EQ(win.winCredit, c.score * 500) << c.why;
        EXPECT_EQ(win.winSymbols, c.cells) << c.why;
    }
}

TEST(Abrenta, SpecialSymbolsGrowWithinTheirReel) {
    // Reels 0 and 2 are full and reel 1 has two touching symbols, so these grow. On reel 3 a wild
    // stands above the single one, and on reel 4 a gap parts the two, so both stay out of the
    // list.
    CAbrentaResult result = Read({M, M, M, 0, M,  //
                                  M, M, M, W, 0,  //
                                  M, 0, M, M, M});
    using Info = CAbrentaSpecialInfo;
    std::map<int, int> places;
    for (const Info& info : result.specialList)
        places[info.screenIndex] = info.symbolType;
    EXPECT_EQ(places, (std::map<int, int>{{0, Info::CT_TOP1},
                                          {5, Info::CT_MIDDLE},
                                          {10, Info::CT_BOTTOM},
                                          {1, Info::CT_TOP2},
                                          {6, Info::CT_MIDDLE},
                                          {2, Info::CT_TOP1},
                                          {7, Info::CT_MIDDLE},
                                          {12, Info::CT_BOTTOM}}));
    // The map would hide a cell that is listed twice; the equal sizes rule that out.
    EXPECT_EQ(result.specialList.size(), places.size());
    // One bit for each reel that is filled from top to bottom, here 0 and 2. The two masks below
    // count cells instead.
    EXPECT_EQ(result.wildMask, 0b00101);
    EXPECT_EQ(result.specialMask, 1 << 0 | 1 << 5 | 1 << 10 | 1 << 2 | 1 << 7 | 1 << 12 | 1 << 1 | 1 << 6);
    EXPECT_EQ(result.paylineMask, 1 << 5 | 1 << 6 | 1 << 7 | 1 << 8);

    // Single special symbols that win are listed too, but they don't grow, so specialMask stays
    // empty.
    result = Read({0, 0, 0, 0, 0, 1, 2, M, M, M, 0, 0, 0, 0, 0});
    ASSERT_EQ(result.specialList.size(), 3u);
    EXPECT_EQ(result.specialList[0].symbolType, Info::CT_TOP3);
    EXPECT_EQ(result.specialMask, 0);
}

TEST(Abrenta, TwoFreeSpinSymbolsBringSuspense) {
    struct Case {
        std::vector<int> reels;  // that hold one
        int onSReel;
    };
    // The expected number is the reel that brings the second symbol, provided a reel is still to
    // stop after it. With {0, 4} the second one comes on the last reel, which leaves 0, the same
    // as for a single symbol.
    for (const Case& c : {Case{{0, 0}, 1}, Case{{0, 1}, 1}, Case{{1, 2}, 2}, Case{{0, 3}, 3}, Case{{0, 4}, 0},
                          Case{{0, 1, 4}, 1}, Case{{2}, 0}}) {
        std::vector<int> symbols(15, 0);
        // Each symbol gets a row of its own: {1, 2} fills cells 1 and 7.
        for (size_t i = 0; i < c.reels.size(); i++)
            symbols[i * 5 + size_t(c.reels[i])] = F;
        CAbrentaResult result = Read(symbols);
        EXPECT_EQ(result.onSReel, c.onSReel);
        EXPECT_EQ(result.freespinSymbolCount, int(c.reels.size()));
        // Given free games alone must not count as a win; three symbols are needed as well.
        result.freeGameCount = 10;
        EXPECT_EQ(result.IsFreespinWin(), c.reels.size() >= 3);
    }
}
