#include "rules/jackpot_grid_rules.h"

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
