/*
 * Reads a spin's record and finds its wins, the fruits that catch fire, the reels that sound and
 * the suspense. Each result holds two screens: symbols, as the reels stop, and swapSymbols, on
 * which the lines are paid. ReadResult must have filled both before ProcessGameResult runs.
 */
#include "titles/brasko/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kCells = CSCScreenIndex::kCells;
constexpr int kBestFruits = 3;  // of which four on a line bring a suspense
constexpr WildRunRule kLineRule{.isWild = IsOneOf<WILD>,
                                .isSpecial = IsOneOf<>,
                                .voidingReels = 0,
                                .behindWilds = BehindWilds::Joins,
                                .leadingWilds = LeadingWilds::AsTheFirst};

int FindFire(const CBraskoResult& result) {
    int mask = 0;
    for (int cell = 0; cell < kCells; cell++) {
        int symbol = result.symbols[size_t(cell)];
        if (CBraskoResult::IsHot(symbol)) continue;
        // A plain fruit burns when its hot form stands anywhere on the paid screen: a 9 is marked
        // as soon as swapSymbols holds a 2.
        if (std::ranges::find(result.swapSymbols, symbol - kBraskoFruits) != result.swapSymbols.end())
            mask |= CSCScreenIndex::GetScreenMask(cell);
    }
    return mask;
}

// Hot fruits sound on the first reel, and where they are part of a win.
int FindHotReels(const CBraskoResult& result) {
    int reels = 0;
    for (int cell = 0; cell < kCells; cell++) {
        int reel = CSCScreenIndex::ScreenIndexToReel(cell);
        bool counts = reel == 0 || (result.paylineMask >> cell & 1) != 0;
        if (counts && CBraskoResult::IsHot(result.symbols[size_t(cell)]))
            reels |= CSCScreenIndex::GetMask(reel);
    }
    return reels;
}

bool HasSuspense(const CBraskoResult& result) {
    return std::ranges::any_of(result.listWin, [](const LineWin& win) {
        // The remainder drops the difference between hot and plain: 2 and 9 both give 2, which is
        // below kBestFruits.
        return win.winSymbol % kBraskoFruits < kBestFruits && win.winSymbols.size() > 3;
    });
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CBraskoResult& result) {
    auto findRun = [&](const LineSymbols& line) { return FindPaidRun(tables, line, kLineRule); };
    FindLineWins(tables, kBraskoLines, result.swapSymbols, bet, findRun, result);
    result.wildOnMask = FindFire(result);
    // Follows the line wins because it asks which cells are part of one.
    result.risingMask = FindHotReels(result);
    if (HasSuspense(result)) result.firstSuspenseReel = 4;
}

void ReadResult(std::span<const int64_t> values, CBraskoResult& result) {
    ReadClassicScreen(values, kClassicFirstSymbol, result);
    // The paid screen comes right behind the first one. The values must reach to
    // kClassicFirstSymbol + 2 * kCells, since subspan does not check the length.
    auto swapped = values.subspan(kClassicFirstSymbol + kCells, kCells);
    result.swapSymbols.assign(swapped.begin(), swapped.end());
}

void WriteResult(const CBraskoResult& result, std::vector<int64_t>& values) {
    WriteClassicScreen(result, kClassicFirstSymbol, result.swapSymbols, values);
}
