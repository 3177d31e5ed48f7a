#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Orvani: 10 lines, paid from the left for two or more, where leading wilds may pay on their
// own. A free-spin symbol on the first two reels spoils a line. On some screens a wild covers two whole
// reels.

constexpr int kOrvaniLines = 10;
constexpr SlotTableFormat kOrvaniTables{.firstScore = 2, .hasType = true, .lines = kOrvaniLines};

inline namespace GAME_ORVANI {

struct COrvaniResult : SlotScreen {
    static constexpr int kValues = SlotScreenValues(15) + 1;
    static constexpr int kFreespinSymbol = 1;

    int expandReelIndex = -1;  // the left one of the two reels, or none

    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;
    int freeSymbolMask = 0;  // reels that hold a free-spin symbol
    int paylineMask = 0;     // cells of all wins
    int expandWinMask = 0;   // reels with a cell of a win
    int onSReel = 0;         // 0: no suspense; else it begins after that many reels
};

}  // namespace GAME_ORVANI

void ProcessGameResult(const SlotTables& tables, int64_t bet, COrvaniResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, COrvaniResult& result);
void WriteResult(const COrvaniResult& result, std::vector<int64_t>& values);
