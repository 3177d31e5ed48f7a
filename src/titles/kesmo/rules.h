#pragma once

#include <cstdint>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Kesmo: 30 lines, paid from the left for two or more, where leading wilds may pay on their own
// and five of them are a jackpot. Sevens anywhere on the screen add up to points, and six or more of these
// are a jackpot too.

constexpr int kKesmoLines = 30;
constexpr SlotTableFormat kKesmoTables{.firstScore = 2, .hasType = true, .lines = kKesmoLines};

inline namespace GAME_KESMO {

struct CKesmoWinInfo : LineWin {
    enum Mode { kLine = 0, kSevens = 2, kJackpot = 3 };
    int symbolMode = kLine;

    bool IsJackpot() const { return symbolMode == kJackpot; }
};

struct CKesmoResult : SlotScreen {
    // Which pool is won: five wilds, or six, seven, eight, nine and more points.
    static constexpr int JACKPOT = 1, JACKPOT6 = 2, JACKPOT7 = 3, JACKPOT8 = 4, JACKPOT9 = 5;

    // The symbols that count beyond the lines.
    static constexpr int kFreespinSymbol = 1, kFirstSeven = 2, kLastSeven = 4;

    // Found by ProcessGameResult.
    std::vector<CKesmoWinInfo> listWin;  // the sevens first, then by line
    int paylineMask = 0;                 // cells of all wins
    int jackpotMode = 0;                 // 0: none
    int jackpotMask = 0;                 // cells of five wilds
    bool onSreel = false;                // the last reels stop with suspense

    bool IsSeven(int cell) const;
    int GetTotalFreeSymbolCountInReel(int reel) const;  // on the reels up to this one
    int GetSevenCountInReel(int reel) const;            // their points, likewise
    bool IsGreateWin() const;
};

}  // namespace GAME_KESMO

void ProcessGameResult(const SlotTables& tables, int64_t bet, CKesmoResult& result);
