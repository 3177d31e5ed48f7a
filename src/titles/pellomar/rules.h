#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/grid_wins.h"

// The rules of Pellomar, on a 3 x 3 grid. Free spins hold the special symbol wherever it lands, for the rest
// of their series; it counts as a jackpot symbol.

constexpr SlotTableFormat kPellomarTables = [] {
    SlotTableFormat tables = kGridTables;
    tables.isNumbered = true;
    return tables;
}();

inline namespace GAME_PELLOMAR {

struct CPellomarResult : GridScreen {
    static constexpr int kValues = 15;
    static constexpr int kSpecialSymbol = 0;
    static constexpr TypeTest kJackpotTypes = IsOneOf<WILD, SPECIAL>;
};

}  // namespace GAME_PELLOMAR

void ReadResult(std::span<const int64_t> values, CPellomarResult& result);
void WriteResult(const CPellomarResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CPellomarResult& result);
