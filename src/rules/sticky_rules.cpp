/*
 * Keeps the wins of a sticky screen together with the mask of their cells, and counts symbols by
 * reel to tell where the suspense begins.
 */
#include "rules/sticky_rules.h"

#include "rules/screen_index.h"

void StickyScreen::AddWin(LineWin win) {
    // The mask must be taken before the win is moved into the list.
    paylineMask |= win.GetWinSlotMask();
    listWin.push_back(std::move(win));
}

std::vector<int> StickyScreen::FindCells(int symbol) const {
    std::vector<int> cells;
    for (int cell = 0; cell < int(symbols.size()); cell++)
        if (symbols[size_t(cell)] == symbol) cells.push_back(cell);
    return cells;
}

int StickyScreen::CountOnReels(int symbol, int reels) const {
    int count = 0;
    for (int cell = 0; cell < int(symbols.size()); cell++)
        count += CSCScreenIndex::ScreenIndexToReel(cell) < reels && symbols[size_t(cell)] == symbol;
    return count;
}

int FindSpecialSuspense(const StickyScreen& screen) {
    constexpr int kSpecial = 0, kBest = 1, kLastPlainReel = CSCScreenIndex::kReels - 2;
    // Two of symbol 0 on reels 0 and 1 give 1. The search ends at reel 3, as no reel would be left
    // to wait after the last.
    for (int reel = 1; reel <= kLastPlainReel; reel++)
        if (screen.CountOnReels(kSpecial, reel + 1) >= 2) return reel;
    // An unchanged count means that this reel shows no symbol 1, which breaks the line.
    for (int reel = 0; reel <= kLastPlainReel; reel++)
        if (screen.CountOnReels(kBest, reel + 1) == screen.CountOnReels(kBest, reel)) return 0;
    return kLastPlainReel;
}
