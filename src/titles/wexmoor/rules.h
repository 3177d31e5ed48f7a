#pragma once

#include "rules/classic_rules.h"

// The rules of Wexmoor: 20 lines, paid from the left for two or more. Two or more leading wilds pay on their
// own, a free-spin symbol on the first two reels spoils a line, and the pay table says which run wins the
// grand jackpot in place of a score. Three free-spin symbols anywhere win free spins.

constexpr int kWexmoorLines = 20;
constexpr SlotTableFormat kWexmoorTables{
    .isNumbered = false, .isBare = true, .firstScore = 2, .lines = kWexmoorLines};

inline namespace GAME_WEXMOOR5 {

struct CWexmoor5Result : ClassicScreen {
    static constexpr int kWild = 8, kFreespin = 9, kTitle = 10;

    // Found by ProcessGameResult.
    bool grandJackpot = false;
    int wildMask = 0;  // reels with a wild; the free-spin symbols of the others are in `risingMask`
};

}  // namespace GAME_WEXMOOR5

void ProcessGameResult(const SlotTables& tables, int64_t bet, CWexmoor5Result& result);
