#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Tiska: 10 lines, paid from the left for two or more. Its special symbol is wild, and free
// spins hold every one that lands; a screen full of them is the grand jackpot.

constexpr int kTiskaLines = 10;
constexpr SlotTableFormat kTiskaTables{.firstScore = 2, .lines = kTiskaLines};
constexpr int kTiskaValues = 22;  // of one screen in an answer

struct CTiskaResult : SlotScreen {
    static constexpr int kSpecialSymbol = 0, kSeven = 1;

    bool grandJackpot = false;

    // Found by ProcessGameResult.
    std::vector<LineWin> listWin;  // that of a full screen has no line
    int paylineMask = 0;           // cells of all wins
    int sreel = 0;                 // the reels after this one stop with suspense; 0: none
};

void ReadResult(std::span<const int64_t> values, CTiskaResult& result);
void WriteResult(const CTiskaResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CTiskaResult& result);
