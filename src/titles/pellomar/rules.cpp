/*
 * Converts a spin answer of 15 values to a CPellomarResult and back, and works out its wins.
 * ReadResult comes before ProcessGameResult, which needs the symbols.
 */
#include "titles/pellomar/rules.h"

// The values of a screen: its win, whether it is a free spin, the nine symbols, and these.
enum { OLD_MASK = 11, NEW_MASK, JACKPOT_MODE, HOT_TIME };

void ReadResult(std::span<const int64_t> values, CPellomarResult& result) {
    // The first 11 values are the common part: the win, the free-spin flag and nine symbols. The
    // four after them are read by their own index.
    ReadSlotScreen(values.first(OLD_MASK), kGridCells, result);
    ReadHeldCells(values[OLD_MASK], values[NEW_MASK], CPellomarResult::kSpecialSymbol, result);
    result.jackpotMode = int(values[JACKPOT_MODE]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
}

// Must write in the order that ReadResult expects, so that the masks land at 11 and 12, the
// jackpot mode at 13 and the hot time at 14. The flags go out as 0 or 1.
void WriteResult(const CPellomarResult& result, std::vector<int64_t>& values) {
    values.push_back(result.winCredit);
    values.push_back(result.isFreespin);
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.jackpotMode,
                                 result.hotTimeEnabled});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CPellomarResult& result) {
    FindGridWins(tables, CPellomarResult::kJackpotTypes, bet, result);
    result.freeGameCount = tables.CountFreeGames(result.symbols);
}
