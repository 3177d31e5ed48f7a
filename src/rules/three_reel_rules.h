#pragma once

#include <functional>
#include <span>
#include <vector>

#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// What Mirtago and Talvor share: three reels with one payline along the middle, on which each reel stands on
// a symbol or between two.

constexpr int kThreeReels = 3;

// Of the nine cells an answer holds only the payline; the others are -1.
struct ThreeReelScreen : SlotScreen {
    int reelMask = 0;  // reels that stand on a symbol

    // Found by ProcessGameResult.
    int winMask = 0;  // reels whose symbol belongs to the win
    int chain = 0;    // so many reels from the left show symbols of a great win: the next stops with suspense
    int rowNumber = -1;  // of the pay table's row that won; -1 none
    int score = 0;       // what that row pays, in bets

    static int CellOf(int reel) { return kThreeReels + reel; }
    int GetSymbol(int reel) const { return symbols[size_t(CellOf(reel))]; }
    bool CheckReelStatus(int reel) const { return (reelMask >> reel & 1) != 0; }
};

void ReadPayline(std::span<const int64_t> symbols, int64_t reelMask, ThreeReelScreen& screen);

// The reels that stand on a symbol with this quality, and how many of them from the left have no gap.
using SymbolTest = std::function<bool(int)>;
int FindReels(const ThreeReelScreen& screen, const SymbolTest& test);
int CountChain(const ThreeReelScreen& screen, const SymbolTest& test);
