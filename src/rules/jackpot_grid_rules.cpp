/*
 * Fits the shared grid rules to tables where several rows may claim the jackpot or free-spin type.
 * Outranked symbols on the screen are made plain first, then the wins and the jackpot mode are
 * found.
 */
#include "rules/jackpot_grid_rules.h"

namespace {

// Of several rows with the type of the jackpot or the free-spin symbol, only the last one is that symbol.
bool IsOutranked(const SlotTables& tables, int symbol) {
    int type = tables.TypeOf(symbol);
    return IsOneOf<WILD, FREESPIN>(type) && tables.FindType(type) != symbol;
}

}  // namespace

int CWendrixResult::GetJackpotCount() const {
    for (int symbols = 1; jackpotMode != 0 && symbols <= kGridCells; symbols++)
        if (FindJackpotMode(symbols) == jackpotMode) return symbols;
    return 0;
}

void ReadResult(std::span<const int64_t> values, CWendrixResult& result) {
    ReadSlotScreen(values, kGridCells, result, &result.jackpotMode);
}

void WriteResult(const CWendrixResult& result, std::vector<int64_t>& values) {
    WriteSlotScreen(result, values, result.jackpotMode);
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CWendrixResult& result) {
    for (int symbol : result.symbols) {
        if (!IsOutranked(tables, symbol)) continue;
        // Changes a copy and starts again, one symbol at a time, until none is outranked. Nothing
        // has been added to the result yet, so no win is listed twice.
        SlotTables plain = tables;
        plain.scores[size_t(symbol)].type = PLAIN;
        return ProcessGameResult(plain, bet, result);
    }
    FindGridWins(tables, CWendrixResult::kJackpotTypes, bet, result);
    // With four or fewer symbols the mode read from the answer stays.
    if (int mode = FindJackpotMode(CountJackpotSymbols(tables, CWendrixResult::kJackpotTypes, result)))
        result.jackpotMode = mode;
}
