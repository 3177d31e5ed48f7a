#include "titles/pellomar/rules.h"

#include <algorithm>

// The values of a screen: its win, whether it is a free spin, the nine symbols, and these.
enum { OLD_MASK = 11, NEW_MASK, JACKPOT_MODE, HOT_TIME };

void ReadResult(std::span<const int64_t> values, CPellomarResult& result) {
    ReadSlotScreen(values.first(OLD_MASK), kGridCells, result);
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.newFreespinMask = int(values[NEW_MASK]);
    result.jackpotMode = int(values[JACKPOT_MODE]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    for (int cell = 0; cell < kGridCells; cell++)
        if (result.newFreespinMask >> cell & 1)
            result.symbols[size_t(cell)] = CPellomarResult::kSpecialSymbol;
}

void WriteResult(const CPellomarResult& result, std::vector<int64_t>& values) {
    values.push_back(result.winCredit);
    values.push_back(result.isFreespin);
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.jackpotMode,
                                 result.hotTimeEnabled});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CPellomarResult& result) {
    FindGridWins(tables, bet, result);
    result.freeGameCount = tables.CountFreeGames(result.symbols);
}
