#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/grid_wins.h"

// The rules of Wendrix, Tobrun and Yelbrin, on a 3 x 3 grid. They differ only in their tables.

inline namespace GAME_WENDRIX {

struct CWendrixResult : GridScreen {
    static constexpr int kValues = SlotScreenValues(kGridCells) + 1;
    static constexpr int kJackpotSymbol = 0, kFreespinSymbol = 1;
    static constexpr TypeTest kJackpotTypes = IsOneOf<WILD>;

    int GetJackpotCount() const;  // Gives the number of symbols that the jackpot mode stands for, or 0.
};

}  // namespace GAME_WENDRIX

void ReadResult(std::span<const int64_t> values, CWendrixResult& result);
void WriteResult(const CWendrixResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CWendrixResult& result);
