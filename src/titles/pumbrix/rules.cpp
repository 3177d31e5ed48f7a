/*
 * Adds to the result of Kesmo's rules the reels on which suspense and greetings apply.
 */
#include "titles/pumbrix/rules.h"

#include <algorithm>

namespace {

constexpr int kWildSymbol = 0, kLastReel = 4;

// On the reels of the longest run of wilds that begins a win.
int FindWildReach(const CPumbrixResult& result) {
    // Starting from 1 makes the answer 0 when no line begins with wilds; three leading wilds give
    // 2, the third reel.
    int longest = 1;
    for (const CKesmoWinInfo& win : result.listWin) {
        if (win.paylineIndex < 0) continue;
        auto isWild = [&](int cell) { return result.symbols[size_t(cell)] == kWildSymbol; };
        auto end = std::ranges::find_if_not(win.winSymbols, isWild);
        longest = std::max(longest, int(end - win.winSymbols.begin()));
    }
    return longest - 1;
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CPumbrixResult& result) {
    // The cast picks Kesmo's overload; without it this function would call itself without end.
    ProcessGameResult(tables, bet, static_cast<CKesmoResult&>(result));
    auto freeSymbols = [&](int reel) { return result.GetTotalFreeSymbolCountInReel(reel); };
    // Two free symbols on reel 3 are required; reel 2 only decides whether suspense starts at 3 or
    // 4.
    if (freeSymbols(3) >= 2) result.firstSuspenseReel = freeSymbols(2) >= 2 ? 3 : 4;
    if (freeSymbols(0) > 0 && freeSymbols(2) >= 2) result.freeOnReel = kLastReel;
    result.jackpotOnReel = FindWildReach(result);
}
