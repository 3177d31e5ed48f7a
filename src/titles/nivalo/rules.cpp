/*
 * Turns a server record into a screen and finds which cells won. ProcessGameResult works on the
 * symbols, masks and credit that ReadResult filled in. A normal spin is searched line by line and
 * then for scatters; a free spin skips the lines and looks for a scatter win only when it paid and
 * the held cells changed.
 */
#include "titles/nivalo/rules.h"

#include <bit>

#include "rules/screen_index.h"

namespace {

// With 15 cells the indexes below run up to 22 for FREE_GAMES, which makes the 23 values of
// kValues.
constexpr int kCells = CSCScreenIndex::kCells;

// The values of a screen: its win, one without a meaning, whether it is a free spin, the symbols, and these.
enum { WIN, FREE_SPIN = 2, SYMBOLS, OLD_MASK = SYMBOLS + kCells, NEW_MASK, JACKPOT, HOT_TIME, FREE_GAMES };

void FindLineWin(const SlotTables& tables, int64_t bet, int line, CNivaloResult& result) {
    std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
    // Scatters don't pay by line, so a line that starts with one is left out.
    if (!symbols || tables.TypeOf(symbols->front()) == FREESPIN) return;
    LineRun run = FindEqualRun(tables, *symbols);
    if (run.score == 0) return;
    result.AddWin(MakeLineWin(tables, line, run, bet));
    // AddWin has just put this win at the end, so back() is the one meant. Several lines of five
    // gather in one mask.
    if (run.symbol == CNivaloResult::kTamblor && run.count == CSCScreenIndex::kReels)
        result.smallJackpotMask |= result.listWin.back().GetWinSlotMask();
}

// It carries no credit: what scatters pay is the server's matter.
void FindScatterWin(const SlotTables& tables, CNivaloResult& result) {
    LineWin win{.winSymbol = tables.FindType(FREESPIN)};
    for (int cell = 0; cell < kCells; cell++)
        if (tables.TypeOf(result.symbols[size_t(cell)]) == FREESPIN) win.winSymbols.push_back(cell);
    if (int(win.winSymbols.size()) >= CNivaloResult::kFewestScatters) result.AddWin(std::move(win));
}

}  // namespace

void ReadResult(std::span<const int64_t> values, CNivaloResult& result) {
    // The part handed on is 1 to 17: the value without a meaning, the free-spin flag and the 15
    // symbols.
    ReadSlotScreen(values.first(OLD_MASK).subspan(FREE_SPIN - 1), kCells, result);
    result.winCredit = values[WIN];
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.newFreespinMask = int(values[NEW_MASK]);
    result.jackpotMode = int(values[JACKPOT]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    result.freeGameCount = int(values[FREE_GAMES]);
}

void WriteResult(const CNivaloResult& result, std::vector<int64_t>& values) {
    values.insert(values.end(), {result.winCredit, 0, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.jackpotMode,
                                 result.hotTimeEnabled, result.freeGameCount});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CNivaloResult& result) {
    result.nivaloCount = std::popcount(unsigned(result.newFreespinMask & CSCScreenIndex::ALL_MASK5x3));
    if (result.isFreespin) {
        // Equal masks mean that no new cell was held, and the old scatters don't win again by
        // themselves.
        if (result.winCredit > 0 && result.oldFreespinMask != result.newFreespinMask)
            FindScatterWin(tables, result);
        return;
    }
    for (int line = 0; line < kStickyLines; line++)
        FindLineWin(tables, bet, line, result);
    FindScatterWin(tables, result);
    result.sreel = FindSpecialSuspense(result);
}
