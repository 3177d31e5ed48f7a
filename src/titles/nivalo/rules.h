#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/slot_tables.h"
#include "rules/sticky_rules.h"

// The rules of Nivalo: 10 lines without a wild, paid from the left. Three scatters win free spins, in which
// no line pays: every scatter that lands stays, and each new one pays for all of them.

constexpr SlotTableFormat kNivaloTables{.firstScore = 2, .lastScore = 15, .lines = kStickyLines};

inline namespace GAME_NIVALO {

struct CNivaloResult : StickyScreen {
    static constexpr int kValues = 23;
    static constexpr int kScatter = 0, kTamblor = 1;
    static constexpr int kFewestScatters = 3;
    static constexpr int JACKPOT_GRAND = 1, JACKPOT_MAJOR = 2;

    int jackpotMode = 0;  // as the server says; 0: none

    // Found by ProcessGameResult.
    int smallJackpotMask = 0;  // cells of the lines that are all Tamblors
    int nivaloCount = 0;       // of held cells
};

}  // namespace GAME_NIVALO

void ReadResult(std::span<const int64_t> values, CNivaloResult& result);
void WriteResult(const CNivaloResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CNivaloResult& result);
