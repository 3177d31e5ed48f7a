#pragma once

#include "rules/classic_rules.h"

// The rules of Vossel: 25 lines, paid from the left for three or more, with wilds. Instruments win wherever
// they stand: each is worth one to three points, and five points or more win a jackpot. Three free-spin
// symbols anywhere let the player choose a series of free spins.

constexpr int kVosselLines = 25;
constexpr SlotTableFormat kVosselTables{.lines = kVosselLines};

struct CVosselResult : ClassicScreen {
    static constexpr int kFreespinSymbol = 0, kFirstInstrument = 9, kLastInstrument = 11;
    static constexpr int kMostFreeGames = 28;  // of the longest series to choose

    // Found by ProcessGameResult.
    int jackpotMode = 0;     // the pool that is won: 1 by nine points or more, 2 to 5 by five to eight
    int instrumentMask = 0;  // reels that show an instrument
};

void ProcessGameResult(const SlotTables& tables, int64_t bet, CVosselResult& result);
