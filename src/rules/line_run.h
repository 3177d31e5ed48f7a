#pragma once

#include <array>
#include <optional>
#include <span>

#include "rules/slot_tables.h"

// What most 5-reel titles share in reading a payline.

// The symbols on a payline, by reel.
using LineSymbols = std::array<int, 5>;

// None, with a line in the log, when the tables have no such payline.
std::optional<LineSymbols> ReadLine(const SlotTables& tables, int line, std::span<const int> symbols);

// A run of equal symbols from the leftmost reel on. Wilds stand in for any symbol, so leading wilds take the
// first other one; a run of nothing but wilds is a run of the wild.
struct LineRun {
    int symbol = -1;
    int count = 0;
};
LineRun FindLeftRun(const SlotTables& tables, const LineSymbols& line);

// What a run pays, in bets per line. 0, with a line in the log, when the table has no such symbol.
int RunScore(const SlotTables& tables, const LineRun& run);
