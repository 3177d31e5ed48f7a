/*
 * Judges a screen on which the special symbols are wild, and moves it into and out of a flat
 * record. ProcessGameResult adds either one win for a screen full of non-plain symbols or the
 * lines one by one, never both. The credit has to be in the result beforehand, as ReadResult puts
 * it there, since the full-screen win takes its amount from it.
 */
#include "titles/tiska/rules.h"

#include <algorithm>
#include <numeric>

#include "rules/screen_index.h"

namespace {

constexpr int kCells = CSCScreenIndex::kCells;

// The values of a screen: its win, whether it is a free spin, the symbols, and these.
enum { OLD_MASK = 2 + kCells, NEW_MASK, HOT_TIME, FREE_GAMES, GRAND_JACKPOT };

// Every symbol but the ordinary ones is wild.
constexpr bool IsSpecialType(int type) {
    return type != PLAIN;
}

constexpr WildRunRule kLineRule{.isWild = IsSpecialType,
                                .isSpecial = IsOneOf<>,
                                .voidingReels = 0,
                                .behindWilds = BehindWilds::Joins,
                                .leadingWilds = LeadingWilds::AsTheFirst};

LineWin MakeFullScreenWin(const CTiskaResult& result) {
    LineWin win{.winSymbol = CTiskaResult::kSpecialSymbol, .winCredit = result.winCredit};
    win.winSymbols.resize(kCells);
    std::iota(win.winSymbols.begin(), win.winSymbols.end(), 0);
    return win;
}

}  // namespace

void ReadResult(std::span<const int64_t> values, CTiskaResult& result) {
    // What stands before OLD_MASK is the win, the mark of a free spin and the symbols. With 15
    // cells that is 17 values, and the five behind them make the 22 of kValues.
    ReadSlotScreen(values.first(OLD_MASK), kCells, result);
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.newFreespinMask = int(values[NEW_MASK]);
    if (result.isFreespin)
        ReadHeldCells(values[OLD_MASK], values[NEW_MASK], CTiskaResult::kSpecialSymbol, result);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    result.freeGameCount = int(values[FREE_GAMES]);
    result.grandJackpot = values[GRAND_JACKPOT] != 0;
}

void WriteResult(const CTiskaResult& result, std::vector<int64_t>& values) {
    values.insert(values.end(), {result.winCredit, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.hotTimeEnabled,
                                 result.freeGameCount, result.grandJackpot});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CTiskaResult& result) {
    // An empty list of symbols would pass this test as well, so the screen must be in place.
    if (std::ranges::all_of(result.symbols,
                            [&](int symbol) { return IsSpecialType(tables.TypeOf(symbol)); })) {
        result.AddWin(MakeFullScreenWin(result));
    } else {
        for (int line = 0; line < kStickyLines; line++) {
            std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
            // A line that can't be read and a line without a paid run both end as an empty
            // optional and add no win.
            if (auto run = symbols ? FindPaidRun(tables, *symbols, kLineRule) : std::nullopt)
                result.AddWin(MakeLineWin(tables, line, *run, bet));
        }
    }
    // In free spins sreel keeps its earlier value.
    if (!result.isFreespin) result.sreel = FindSpecialSuspense(result);
}
