#pragma once

#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"

// What Nivalo, Tiska and Drimora share: five reels of three rows, a total bet of ten bets, and free spins
// that hold the cells of one symbol.

constexpr int kStickyLines = 10;

struct StickyScreen : SlotScreen {
    // Found by the title's ProcessGameResult.
    std::vector<LineWin> listWin;  // a win that runs along no line has the line -1
    int paylineMask = 0;           // cells of all wins
    int sreel = 0;                 // the reels after this one stop with suspense; 0: none

    void AddWin(LineWin win);
    std::vector<int> FindCells(int symbol) const;  // in screen order
    // Of the symbol on so many reels from the left.
    int CountOnReels(int symbol, int reels) const;
};

// The last reels wait while one more of symbol 0 could win free spins, or one more of symbol 1 the best line.
int FindSpecialSuspense(const StickyScreen& screen);
