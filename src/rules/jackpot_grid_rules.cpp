#include "rules/jackpot_grid_rules.h"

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
    FindGridWins(tables, CWendrixResult::kJackpotTypes, bet, result);
    if (int mode = FindJackpotMode(CountJackpotSymbols(tables, CWendrixResult::kJackpotTypes, result)))
        result.jackpotMode = mode;
}
