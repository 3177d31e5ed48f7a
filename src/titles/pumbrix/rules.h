#pragma once

#include "titles/kesmo/rules.h"

// The rules of Pumbrix: those of Kesmo with sweets in place of the sevens. Besides what is won, they say
// which landings are worth a greeting.

constexpr SlotTableFormat kPumbrixTables{.isNumbered = false, .firstScore = 2, .lines = kKesmoLines};

inline namespace GAME_PUMBRIX {

struct CPumbrixResult : CKesmoResult {
    int firstSuspenseReel = kNoSuspense;  // it and those after it stop with suspense
    int freeOnReel = 0;                   // free-spin symbols are greeted up to this reel
    int jackpotOnReel = 0;                // wilds are greeted up to this reel
};

}  // namespace GAME_PUMBRIX

void ProcessGameResult(const SlotTables& tables, int64_t bet, CPumbrixResult& result);
