#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/slot_tables.h"
#include "rules/sticky_rules.h"

// The rules of Tiska: 10 lines, paid from the left for two or more. Its special symbol is wild, and free
// spins hold every one that lands; a screen full of them is the grand jackpot.

constexpr SlotTableFormat kTiskaTables{.firstScore = 2, .lines = kStickyLines};

inline namespace GAME_TISKA {

struct CTiskaResult : StickyScreen {
    static constexpr int kValues = 22;
    static constexpr int kSpecialSymbol = 0;

    bool grandJackpot = false;
};

}  // namespace GAME_TISKA

void ReadResult(std::span<const int64_t> values, CTiskaResult& result);
void WriteResult(const CTiskaResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CTiskaResult& result);
