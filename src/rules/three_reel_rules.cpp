/*
 * Places the payline's symbols on a nine-cell screen and answers questions about its reels as
 * masks with one bit each.
 */
#include "rules/three_reel_rules.h"

#include <algorithm>
#include <bit>

void ReadPayline(std::span<const int64_t> symbols, int64_t reelMask, ThreeReelScreen& screen) {
    screen.symbols.assign(3 * kThreeReels, -1);
    // The payline takes cells 3 to 5; the input must hold at least three symbols.
    std::copy_n(symbols.begin(), kThreeReels, screen.symbols.begin() + ThreeReelScreen::CellOf(0));
    for (int reel = 0; reel < kThreeReels; reel++)  // without a symbol it stands between two
        if ((reelMask >> reel & 1) != 0 && screen.GetSymbol(reel) >= 0) screen.reelMask |= 1 << reel;
}

int FindReels(const ThreeReelScreen& screen, const SymbolTest& test) {
    int reels = 0;
    for (int reel = 0; reel < kThreeReels; reel++)
        if (screen.CheckReelStatus(reel) && test(screen.GetSymbol(reel))) reels |= 1 << reel;
    return reels;
}

int CountChain(const ThreeReelScreen& screen, const SymbolTest& test) {
    // Counts the set bits from reel 0 up to the first gap: mask 3 gives 2, but mask 5 gives 1.
    return std::countr_one(unsigned(FindReels(screen, test)));
}
