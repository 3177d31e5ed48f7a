// Titles that pay lines from the left.
#include <gtest/gtest.h>

#include "titles/nivalo/rules.h"
#include "titles/orvani/rules.h"
#include "titles/pumbrix/rules.h"
#include "titles/qaltimo/rules.h"
#include "titles/tiska/rules.h"
#include "titles/ulmara/rules.h"
#include "titles/zorvel/rules.h"

namespace {

// Symbol s pays s * 10 + count; all lines run along the middle row.
SlotTables MakeTables(const std::vector<int>& types, int lines) {
    SlotTables tables;
    // Ten rows are written, so types needs at least ten entries. Symbol 7 gets 72 to 75 for two to
    // five cells.
    for (int symbol = 0; symbol < 10; symbol++) {
        int first = symbol * 10;
        tables.scores.push_back(
            {"", {0, 0, first + 2, first + 3, first + 4, first + 5}, types[size_t(symbol)]});
    }
    CPayline5x3 middle;
    middle.Parse("0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    tables.paylines.assign(size_t(lines), middle);
    return tables;
}

// Puts the line into cells 5 to 9, so it must hold no more than five symbols. The filler covers
// the other ten cells and still counts wherever a title looks at the whole screen.
std::vector<int> MiddleRow(const std::vector<int>& line, int others) {
    std::vector<int> symbols(15, others);
    std::ranges::copy(line, symbols.begin() + 5);
    return symbols;
}

// A score of 0 means that no line wins; symbol and count are then ignored.
struct LineCase {
    std::vector<int> line;
    int score;
    int symbol;
    int count;
};

// Evaluates the rows one by one for one title, with Result choosing the overload of
// ProcessGameResult. Since the paylines are identical, the first win stands for the others.
template <class Result>
void CheckLines(const SlotTables& tables, int others, const std::vector<LineCase>& cases) {
    for (const LineCase& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.line));
        Result result;
        result.symbols = MiddleRow(c.line, others);
        ProcessGameResult(tables, 100, result);
        // A failure here returns from this helper, not from the calling test: the remaining rows
        // are skipped, and the test goes on behind the call.
        ASSERT_EQ(result.listWin.size(), c.score ? tables.paylines.size() : 0);
        if (c.score == 0) continue;
        const LineWin& win = result.listWin[0];
        EXPECT_EQ(win.score, c.score);
        EXPECT_EQ(win.winCredit, c.score * 100);
        EXPECT_EQ(win.winSymbol, c.symbol);
        EXPECT_EQ(int(win.winSymbols.size()), c.count);
    }
}

}  // namespace

TEST(Orvani, PaysLinesFromTwoOn) {
    SlotTables tables = MakeTables({WILD, FREESPIN, 0, 0, 0, 0, SPECIAL, 0, 0, 0}, kOrvaniLines);
    // Two wilds pay 60, which lies between five of 4 at 45 and five of 7 at 75, so the cases show
    // both outcomes. The free-spin symbol does not join the wilds: {0, 0, 1, 1, 5} keeps the 60 of
    // the two.
    tables.scores[0].scores = {0, 0, 60, 70, 80, 90};
    CheckLines<COrvaniResult>(tables, 9,
                              {
                                  {{0, 0, 4, 4, 4}, 60, 0, 2},  // two wilds are worth more than five of 4
                                  {{0, 0, 7, 7, 7}, 75, 7, 5},
                                  {{0, 0, 0, 7, 3}, 74, 7, 4},
                                  {{0, 0, 1, 1, 5}, 60, 0, 2},
                                  {{0, 0, 0, 0, 0}, 90, 0, 5},
                                  {{6, 6, 2, 9, 9}, 62, 6, 2},  // type 3 is ordinary here
                                  {{5, 1, 5, 5, 5}, 0, 0, 0},   // spoiled by the free-spin symbol
                                  {{5, 6, 5, 5, 5}, 0, 0, 0},
                              });
}

// Two wilds and three of symbol 4 pay 45 as a run; the wilds alone pay 60 as symbol 0 and 82 as symbol 8.
TEST(LeadingWilds, OfTwoKindsPayAsTheFirstOrAsTheSecond) {
    const std::vector<int> types = {WILD, 0, 0, 0, 0, 0, 0, 0, WILD, 0};
    // The number of lines differs by title, and CheckLines compares the wins with the table's own
    // count.
    auto makeTables = [&](int lines) {
        SlotTables tables = MakeTables(types, lines);
        tables.scores[0].scores = {0, 0, 60, 70, 80, 90};
        return tables;
    };
    // The lists differ in which wild's row pays a mixed pair: {0, 8, 4, 4, 4} pays as symbol 0,
    // its first wild, for Tiska, and as symbol 8, its second, for the four other titles.
    const std::vector<LineCase> asFirst = {{{0, 8, 4, 4, 4}, 60, 0, 2}, {{8, 0, 4, 4, 4}, 82, 8, 2}};
    const std::vector<LineCase> asSecond = {{{0, 8, 4, 4, 4}, 82, 8, 2}, {{8, 0, 4, 4, 4}, 60, 0, 2}};
    CheckLines<CTiskaResult>(makeTables(kStickyLines), 9, asFirst);
    CheckLines<COrvaniResult>(makeTables(kOrvaniLines), 9, asSecond);
    CheckLines<CKesmoResult>(makeTables(kKesmoLines), 9, asSecond);
    CheckLines<CZorvelResult>(makeTables(kZorvelLines), 9, asSecond);
    CheckLines<CQaltimoResult>(makeTables(kQaltimoLines), 9, asSecond);
}

TEST(Orvani, FreeSpinSymbolsBringSuspense) {
    const SlotTables tables = MakeTables({WILD, FREESPIN, 0, 0, 0, 0, 0, 0, 0, 0}, kOrvaniLines);
    struct Case {
        std::vector<int> cells;
        bool isFreespin;
        int onSReel;
    };
    // A paid spin needs two free-spin symbols, and onSReel is one above the reel of the second:
    // reels 1 and 3 give 4. Two on reel 0 give 2. In a free spin one symbol is enough, so reel 2
    // gives 3. If the deciding symbol stands on the last reel, no reel is left to wait for and the
    // value is 0.
    for (const Case& c : {Case{{1, 3}, false, 4}, Case{{0, 5}, false, 2}, Case{{2, 4}, false, 0},
                          Case{{2}, true, 3}, Case{{0}, true, 1}, Case{{4}, true, 0}}) {
        COrvaniResult result;
        result.symbols.assign(15, 9);
        for (int cell : c.cells)
            result.symbols[size_t(cell)] = 1;
        result.isFreespin = c.isFreespin;
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.onSReel, c.onSReel) << testing::PrintToString(c.cells);
    }
}

TEST(Kesmo, PaysLinesAndFiveWildsAreAJackpot) {
    SlotTables tables = MakeTables({WILD, FREESPIN, 3, 4, 5, 0, 6, 0, 0, 0}, kKesmoLines);
    // Five wilds have the entry 0, because they win a jackpot in place of a score.
    tables.scores[0].scores = {0, 0, 60, 70, 80, 0};
    CheckLines<CKesmoResult>(tables, 9,
                             {
                                 {{0, 0, 7, 7, 8}, 74, 7, 4},
                                 {{0, 0, 5, 5, 8}, 60, 0, 2},
                                 {{0, 6, 6, 6, 8}, 64, 6, 4},  // type 6 is ordinary
                                 {{0, 0, 0, 0, 4}, 80, 0, 4},  // a seven doesn't join the wilds
                                 {{6, 6, 4, 8, 8}, 0, 0, 0},   // and spoils the first three reels
                                 {{5, 6, 7, 8, 5}, 0, 0, 0},
                             });
    CKesmoResult result;
    // The filler 2 is a seven, so the ten outer cells win as well. Their win comes first in
    // listWin and the jackpot of the wilds second.
    result.symbols = MiddleRow({0, 0, 0, 0, 0}, 2);
    ProcessGameResult(tables, 100, result);
    EXPECT_EQ(result.jackpotMode, CKesmoResult::JACKPOT) << "in place of what the sevens made";
    EXPECT_EQ(result.listWin[0].symbolMode, CKesmoWinInfo::kSevens);
    EXPECT_TRUE(result.listWin[1].IsJackpot());
    EXPECT_EQ(result.jackpotMask, 0b11111 << 5);
    EXPECT_TRUE(result.onSreel && result.IsGreateWin());
}

TEST(Kesmo, SevensAddUpToPoints) {
    const SlotTables tables = MakeTables({WILD, FREESPIN, 3, 4, 5, 0, 0, 0, 0, 0}, kKesmoLines);
    struct Case {
        std::vector<int> sevens;
        int jackpot;
        bool isShown, onSreel;
    };
    // The expected modes fit 3, 2 and 1 points for the symbols 2, 3 and 4: {2, 2, 3} makes 8 and
    // {2, 3, 3} makes 7. The 4 points of {2, 4} are shown without a jackpot, the 2 of {4, 4} are
    // not shown, and the 12 of four 2s give JACKPOT9.
    for (const Case& c : {Case{{4, 4}, 0, false, false}, Case{{2, 4}, 0, true, false},
                          Case{{2, 2}, CKesmoResult::JACKPOT6, true, true},
                          Case{{2, 2, 3}, CKesmoResult::JACKPOT8, true, true},
                          Case{{2, 3, 3}, CKesmoResult::JACKPOT7, true, true},
                          Case{{2, 2, 2, 2}, CKesmoResult::JACKPOT9, true, true}}) {
        CKesmoResult result;
        // The middle row has no equal neighbours, and the sevens go into the top row, so no line
        // win disturbs the count of wins below.
        result.symbols = {5, 6, 7, 8, 9, 6, 7, 8, 9, 5, 7, 8, 9, 5, 6};
        std::ranges::copy(c.sevens, result.symbols.begin());
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.jackpotMode, c.jackpot);
        EXPECT_EQ(result.listWin.size(), c.isShown ? 1u : 0u);
        EXPECT_EQ(result.onSreel, c.onSreel);
    }
}

TEST(Ulmara, PaysThreeEqualSymbolsAndReadsItsRepeats) {
    const SlotTables tables = MakeTables(std::vector<int>(10, PLAIN), kUlmaraLines);
    // The table has 42 for two of symbol 4, but this title starts to pay at three.
    CheckLines<CUlmaraResult>(tables, 9, {{{4, 4, 4, 5, 4}, 43, 4, 3}, {{4, 4, 5, 4, 4}, 0, 0, 0}});

    CUlmaraResult sent;
    sent.symbols = MiddleRow({1, 1, 1, 1, 2}, 9);
    sent.winCredit = 1400;
    sent.repeatStep = 1;
    // The second number of a pair is the repeat's win. Repeat 1 counts as multiplied because of
    // its 5, repeat 0 with its 0 does not, and index 2 is past the end.
    sent.repeatInfo = {{0, 1000}, {5, 4000}};
    std::vector<int64_t> values;
    WriteResult(sent, values);
    CUlmaraResult read;
    ReadResult(values, read);
    ProcessGameResult(tables, 100, read);
    EXPECT_EQ(read.winCredit, 1400);
    EXPECT_EQ(read.repeatStep, 1);
    EXPECT_EQ(read.highWinMask, 0b1111);
    EXPECT_EQ(read.GetRepeatWinCredit(1), 4000);
    EXPECT_TRUE(read.IsRepeatMultipler(1) && !read.IsRepeatMultipler(0) && !read.IsRepeatValid(2));

    values[19] = 1'000'000'000;  // more repeats than the answer holds
    CUlmaraResult cut;
    ReadResult(values, cut);
    EXPECT_EQ(cut.repeatInfo.size(), 2u);

    // One value of the last pair remains, so the pair is still counted, with a win of 0.
    values.pop_back();  // the last repeat's win is absent
    CUlmaraResult shorter;
    ReadResult(values, shorter);
    ASSERT_EQ(shorter.repeatInfo.size(), 2u);
    EXPECT_EQ(shorter.GetRepeatWinCredit(1), 0);
}

TEST(Zorvel, PaysLinesAndHeldSpecials) {
    SlotTables tables = MakeTables({FREESPIN, WILD, 3, 0, 0, 0, 0, 0, 4, 0}, kZorvelLines);
    // The -1 marks the jackpot of five wilds, and row 3 is emptied for the run that pays nothing.
    // In {1, 1, 1, 6, 6} three wilds at 70 beat five of 6 at 65, while five of 7 at 75 beat the
    // wilds.
    tables.scores[1].scores = {0, 0, 60, 70, 80, -1};
    tables.scores[3].scores = {};
    CheckLines<CZorvelResult>(
        tables, 9,
        {
            {{1, 1, 1, 6, 6}, 70, 1, 3},
            {{1, 1, 1, 7, 7}, 75, 7, 5},
            {{1, 7, 6, 6, 6}, 72, 7, 2},  // the wild takes the first symbol behind it
            {{1, 1, 2, 6, 6}, 60, 1, 2},  // but never a spin symbol
            {{2, 2, 6, 6, 6}, 0, 0, 0},
            {{1, 8, 1, 8, 5}, 84, 8, 4},  // type 4 is ordinary
            {{1, 1, 1, 3, 5}, 0, 0, 0},   // a run that pays nothing is not mended by its wilds
            {{7, 1, 0, 7, 7}, 72, 7, 2},  // a special ends the run
            {{1, 0, 6, 6, 6}, 0, 0, 0},   // or spoils it
        });
    CZorvelResult wilds;
    wilds.symbols = MiddleRow({1, 1, 1, 1, 1}, 9);
    ProcessGameResult(tables, 100, wilds);
    EXPECT_EQ(wilds.jackpotMode, CZorvelResult::JACKPOT_GRAND);
    EXPECT_EQ(wilds.listWin[0].winCredit, 0);
    EXPECT_EQ(wilds.wildMask, 0);

    // The -1 now stands at four wilds, but here the run goes on with the 6 to five cells, so the
    // entry must not set a jackpot.
    tables.scores[1].scores[4] = -1;
    CZorvelResult four;
    four.symbols = MiddleRow({1, 1, 1, 1, 6}, 9);
    ProcessGameResult(tables, 100, four);
    EXPECT_EQ(four.jackpotMode, 0) << "only the whole run can be a jackpot";
}

TEST(Zorvel, ReadsItsScreenAndPaysOnlyNewSpecialsInFreeSpins) {
    const SlotTables tables = MakeTables({FREESPIN, WILD, 3, 0, 0, 0, 0, 0, 0, FREESPIN}, kZorvelLines);
    struct Case {
        int64_t win, mode, oldMask;
        std::vector<int64_t> symbols;
        int cells, score, jackpot;
    };
    // The first screen has specials in cells 0 to 2, the symbols 0, 0 and 9, and a line of three
    // 5s in the middle row; the second consists of specials.
    const std::vector<int64_t> three = {0, 0, 9, 3, 4, 5, 5, 5, 6, 7, 3, 4, 6, 7, 8}, full(15, 0);
    // Modes 1 and 3 act as free spins. There the specials win if the old mask lacks one of them
    // and the win is not 0: 0b011 lacks cell 2, 0b111 lacks none. Their score is the win divided
    // by the bet, rounded down, so 550 / 100 gives 5.
    const Case cases[] = {
        {550, 1, 0b011, three, 0b111, 5, 0},  // Specials are known by their type; lines don't pay.
        {550, 3, 0b011, three, 0b111, 5, 0},
        {550, 1, 0b111, three, 0, 0, 0},
        {0, 1, 0b011, three, 0, 0, 0},
        {550, 2, 0b011, three, 0b00111'00111, 0, 0},  // This is a paid spin: its lines, then the award.
        {5000, 1, 0b011, full, 0x7fff, 50, CZorvelResult::JACKPOT_MAJOR},
        {0, 1, 0b011, full, 0, 0, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(&c - cases);
        // The 200 behind the win is the part that GetWinCreditOnly takes off again.
        std::vector<int64_t> values{c.win, 200, c.mode};
        values.insert(values.end(), c.symbols.begin(), c.symbols.end());
        values.insert(values.end(), {c.oldMask, 0b111, 75, 2, 10});
        ASSERT_EQ(int(values.size()), CZorvelResult::kValues);
        CZorvelResult result;
        ReadResult(values, result);
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.GetWinCreditOnly(), c.win - 200);
        EXPECT_EQ(result.bonusScore, 75);
        EXPECT_TRUE(result.hotTimeEnabled);
        EXPECT_EQ(result.freeGameCount, 10);
        EXPECT_EQ(result.paylineMask, c.cells);
        EXPECT_EQ(result.listWin.empty() ? 0 : result.listWin.back().score, c.score);
        EXPECT_EQ(result.jackpotMode, c.jackpot);
    }
}

TEST(Zorvel, TheLastReelsWaitForOneMore) {
    const SlotTables tables = MakeTables({FREESPIN, WILD, 3, 0, 0, 0, 0, 0, 0, 0}, kZorvelLines);
    struct Case {
        int symbol;
        std::vector<int> reels;
        int sreel;
    };
    // Symbols 0 and 2 need two reels, the second of them before the last reel, and sreel is that
    // second reel: {0, 3} gives 3. Wilds need the first four reels without a gap, so {0, 1, 3}
    // gives 0, which stands for no suspense.
    for (const Case& c : {Case{0, {0, 1}, 1}, Case{0, {0, 3}, 3}, Case{0, {0, 4}, 0}, Case{2, {1, 2}, 2},
                          Case{1, {0, 1, 2, 3}, 3}, Case{1, {0, 1, 3}, 0}}) {
        CZorvelResult result;
        result.symbols.assign(15, 9);
        for (int reel : c.reels)
            result.symbols[size_t(reel)] = c.symbol;
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.sreel, c.sreel) << c.symbol << " on " << testing::PrintToString(c.reels);
    }
}

TEST(Pumbrix, ItsWildsPayAloneOnlyWhenThatIsMore) {
    SlotTables tables = MakeTables({WILD, FREESPIN, 3, 4, 5, 0, 0, 0, 0, 0}, kKesmoLines);
    // The 74 for two wilds equals four of 7, to produce a tie, and beats four of 6 at 64. Row 5 is
    // emptied so that its run is worth nothing. In {0, 0, 1, 6, 6} the free-spin symbol on the
    // third reel takes even the 74 away.
    tables.scores[0].scores = {0, 0, 74, 80, 90, 0};
    tables.scores[5].scores = {};
    CheckLines<CPumbrixResult>(tables, 9,
                               {
                                   {{0, 0, 7, 7, 8}, 74, 7, 4},  // a tie keeps the run
                                   {{0, 0, 6, 6, 8}, 74, 0, 2},
                                   {{0, 0, 5, 5, 8}, 74, 0, 2},  // also where the run pays nothing
                                   {{0, 6, 0, 6, 8}, 64, 6, 4},
                                   {{0, 0, 0, 1, 6}, 80, 0, 3},
                                   {{6, 6, 6, 4, 6}, 63, 6, 3},
                                   {{0, 0, 1, 6, 6}, 0, 0, 0},
                                   {{0, 0, 40, 6, 6}, 0, 0, 0},  // a symbol without a row
                                   {{0, 0, -1, 6, 6}, 0, 0, 0},
                               });
}

TEST(Pumbrix, GreetsOnlyWhatMayStillWin) {
    const SlotTables tables = MakeTables({WILD, FREESPIN, 3, 4, 5, 0, 0, 0, 0, 0}, kKesmoLines);
    struct Case {
        std::vector<int> line;
        int firstSuspenseReel, freeOnReel, jackpotOnReel;
    };
    // Two free-spin symbols raise suspense before the next reel: 3 for reels 0 and 2, and 4 for
    // reels 0 and 3. The jackpot greeting needs wilds on the first three reels; {5, 0, 0, 6, 7}
    // lacks the first and expects 0.
    for (const Case& c :
         {Case{{1, 5, 1, 6, 7}, 3, 4, 0}, Case{{1, 5, 6, 1, 7}, 4, 0, 0}, Case{{5, 6, 1, 1, 7}, 4, 0, 0},
          Case{{0, 0, 0, 6, 7}, kNoSuspense, 0, 2}, Case{{5, 0, 0, 6, 7}, kNoSuspense, 0, 0}}) {
        CPumbrixResult result;
        result.symbols = MiddleRow(c.line, 9);
        ProcessGameResult(tables, 100, result);
        SCOPED_TRACE(testing::PrintToString(c.line));
        EXPECT_EQ(result.firstSuspenseReel, c.firstSuspenseReel);
        EXPECT_EQ(result.freeOnReel, c.freeOnReel);
        EXPECT_EQ(result.jackpotOnReel, c.jackpotOnReel);
    }
}

TEST(Nivalo, PaysEqualRunsButNoneOfScatters) {
    const SlotTables tables = MakeTables({FREESPIN, 1, 0, 0, 0, 0, 0, 0, 0, 0}, kStickyLines);
    // Two 0s have the score 2 in the table, so it is their type that keeps {0, 0, 4, 4, 4} from
    // winning.
    CheckLines<CNivaloResult>(tables, 9,
                              {
                                  {{4, 4, 4, 4, 4}, 45, 4, 5},
                                  {{4, 4, 4, 4, 3}, 44, 4, 4},
                                  {{1, 1, 4, 4, 4}, 12, 1, 2},  // type 1 is no wild here
                                  {{4, 1, 4, 4, 4}, 0, 0, 0},
                                  {{0, 0, 4, 4, 4}, 0, 0, 0},
                                  {{4, 0, 4, 4, 4}, 0, 0, 0},
                              });
    // Five 1s set the mask to the cells of the middle row; with a 4 at the end it stays 0.
    for (int last : {1, 4}) {
        CNivaloResult result;
        result.symbols = MiddleRow({1, 1, 1, 1, last}, 9);
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.smallJackpotMask, last == 1 ? 0b11111'00000 : 0);
    }
}

TEST(Nivalo, ReadsItsScreenAndPaysOnlyNewScattersInFreeSpins) {
    const SlotTables tables = MakeTables({FREESPIN, 1, 0, 0, 0, 0, 0, 0, 0, 0}, kStickyLines);
    struct Case {
        int64_t win, free, oldMask;
        int wins, cells;
    };
    // In a free spin the scatters need a new cell and a credit to win: 0b011 lacks cell 2, while
    // 0b1111 already covers the three 0s. The paid spin pays its lines and one scatter win more,
    // although its old mask covers the 0s and its credit is 0.
    for (const Case& c : {Case{500, 1, 0b011, 1, 0b111}, Case{0, 1, 0b011, 0, 0}, Case{500, 1, 0b1111, 0, 0},
                          Case{0, 0, 0b111, kStickyLines + 1, 0b11111'00111}}) {
        const int64_t values[CNivaloResult::kValues] = {
            c.win, 77, c.free, 0, 0, 0, 3, 2, 4, 4, 4, 4, 4, 5, 6, 7, 8, 9, c.oldMask, 0b1111, 2, 5, 10};
        CNivaloResult result;
        ReadResult(values, result);
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.winCredit, c.win);
        EXPECT_EQ(result.symbols[3], 3);  // a held cell keeps the server's symbol
        EXPECT_EQ(result.nivaloCount, 4);
        EXPECT_EQ(result.jackpotMode, 2);
        EXPECT_TRUE(result.hotTimeEnabled);
        EXPECT_EQ(result.freeGameCount, 10);
        EXPECT_EQ(int(result.listWin.size()), c.wins);
        EXPECT_EQ(result.paylineMask, c.cells);
    }
}

TEST(Tiska, SpecialsAreWildAndPayOnTheirOwn) {
    SlotTables tables = MakeTables({2, 0, 0, 0, 0, 0, 0, 0, 0, 0}, kStickyLines);  // any type but 0 is wild
    // The 60 for two specials lies between three of 4 at 43 and three of 7 at 73, so the cases
    // show both outcomes.
    tables.scores[0].scores = {0, 0, 60, 70, 80, 90};
    CheckLines<CTiskaResult>(tables, 9,
                             {
                                 {{0, 4, 4, 3, 5}, 43, 4, 3},
                                 {{4, 0, 4, 0, 3}, 44, 4, 4},
                                 {{0, 0, 4, 3, 5}, 60, 0, 2},  // worth more than three of 4
                                 {{0, 0, 7, 3, 5}, 73, 7, 3},
                                 {{0, 0, 0, 0, 0}, 90, 0, 5},
                                 {{0, 2, 3, 4, 5}, 22, 2, 2},
                             });
}

TEST(Tiska, HeldCellsAreSpecialAndAFullScreenWinsOnce) {
    const SlotTables tables = MakeTables({WILD, 0, 0, 0, 0, 0, 0, 0, 0, 0}, kStickyLines);
    // Index 0 is the win, 1 the free-spin flag, 2 to 16 the symbols and 18 the mask of held cells.
    // The full mask turns the whole screen into symbol 0, and one win with the whole credit
    // replaces the line wins. The mask 0x0080 changes cell 7 alone, and {4, 4, 0, 4, 4} wins on
    // the lines.
    std::vector<int64_t> values(size_t(CTiskaResult::kValues), 4);
    values[0] = 5000;
    values[1] = 1;
    for (int held : {0x7fff, 0x0080}) {
        values[17] = 0;
        values[18] = held;
        CTiskaResult result;
        ReadResult(values, result);
        EXPECT_EQ(result.symbols[7], 0);
        EXPECT_EQ(result.symbols[6], held == 0x0080 ? 4 : 0);
        ProcessGameResult(tables, 100, result);
        ASSERT_EQ(result.listWin.size(), held == 0x0080 ? kStickyLines : 1);
        if (held == 0x0080) continue;
        EXPECT_EQ(result.listWin[0].paylineIndex, -1);
        EXPECT_EQ(result.listWin[0].winCredit, 5000);
        EXPECT_EQ(result.paylineMask, 0x7fff);
    }
    // The mask in values[18] is still 0x0080 from the loop, so cell 7 would turn into 0 if the
    // flag were ignored.
    values[1] = 0;
    CTiskaResult paid;
    ReadResult(values, paid);
    EXPECT_EQ(paid.symbols[7], 4) << "a paid spin's mask changes no symbol";
}

TEST(Tiska, LastReelsWaitForSpecialsAndSevens) {
    const SlotTables tables = MakeTables({WILD, 0, 0, 0, 0, 0, 0, 0, 0, 0}, kStickyLines);
    struct Case {
        std::vector<int> cells;
        int symbol, sreel;
    };
    // Symbol 0 needs two cells, which may share a reel: cells 3 and 8 give 3. Symbol 1 needs reels
    // 0 to 3 covered, in whatever rows. If the last symbol needed stands on reel 4, the result is
    // 0.
    for (const Case& c : {Case{{0, 2}, 0, 2}, Case{{3, 8}, 0, 3}, Case{{1, 6}, 0, 1}, Case{{3, 4}, 0, 0},
                          Case{{0, 6, 12, 3}, 1, 3}, Case{{0, 6, 12, 4}, 1, 0}}) {
        CTiskaResult result;
        result.symbols.assign(15, 9);
        for (int cell : c.cells)
            result.symbols[size_t(cell)] = c.symbol;
        ProcessGameResult(tables, 100, result);
        EXPECT_EQ(result.sreel, c.sreel) << testing::PrintToString(c.cells);
    }
}
