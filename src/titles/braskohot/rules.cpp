/*
 * Finds the line wins and the star win of a screen, then the reels for suspense and sound. The
 * later steps only search listWin, so they must run after both kinds of win are found.
 */
#include "titles/braskohot/rules.h"

#include <algorithm>

namespace {

constexpr int kScatterType = 2, kSpoiledReels = 2;
constexpr int64_t kBigWin = 10;  // times the total bet

// The longest win of one symbol; none without any.
const LineWin* FindLongest(const CBraskoHotResult& result, int symbol) {
    const LineWin* longest = nullptr;
    // Of equally long wins the first is kept. The pointer leads into listWin and is good only
    // while that list doesn't change.
    for (const LineWin& win : result.listWin)
        if (win.winSymbol == symbol && (!longest || win.winSymbols.size() > longest->winSymbols.size()))
            longest = &win;
    return longest;
}

size_t CountOf(const LineWin* win) {
    return win ? win->winSymbols.size() : 0;
}

int CountStarsOnFirstReels(const CBraskoHotResult& result) {
    int count = 0;
    for (size_t cell = 0; cell < result.symbols.size(); cell++)
        count += cell % 5 < 3 && result.symbols[cell] == CBraskoHotResult::kStar;
    return count;
}

int FindFirstSuspenseReel(const CBraskoHotResult& result, bool bigWin) {
    auto longest = [&](int symbol) { return CountOf(FindLongest(result, symbol)); };
    if (result.listWin.empty()) return kNoSuspense;
    if (bigWin || longest(CBraskoHotResult::kSeven) >= 4) return 3;
    // Stars on reels 0, 1, 3 and 4 put two on the first three reels and give 4; stars on reels 0
    // to 3 put three there and give 3.
    if (longest(CBraskoHotResult::kStar) >= 4) return CountStarsOnFirstReels(result) < 3 ? 4 : 3;
    return longest(0) >= 4 || longest(1) >= 4 ? 4 : kNoSuspense;
}

// Of sevens and stars, the longer win is heard: sevens on so many reels from the left, stars on their own.
int FindRisingReels(const CBraskoHotResult& result) {
    size_t sevens = CountOf(FindLongest(result, CBraskoHotResult::kSeven));
    const LineWin* stars = FindLongest(result, CBraskoHotResult::kStar);
    // Four sevens give 15, the bits of reels 0 to 3. A tie goes to the stars.
    if (sevens > CountOf(stars)) return (1 << sevens) - 1;
    return stars ? stars->GetWinSlotReelMask() : 0;
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CBraskoHotResult& result) {
    auto findRun = [&](const LineSymbols& line) -> std::optional<LineRun> {
        auto isScatter = [&](int symbol) { return tables.TypeOf(symbol) == kScatterType; };
        // Two equal symbols already pay, so with a star on reel 0 or 1 only stars could form a
        // run, and those are paid as a scatter.
        if (std::any_of(line.begin(), line.begin() + kSpoiledReels, isScatter)) return std::nullopt;
        return FindEqualRun(tables, line);
    };
    FindLineWins(tables, kBraskoHotLines, result.symbols, bet, findRun, result);
    FindScatterWin(tables, tables.FindType(kScatterType), bet, result);

    // The division drops the rest: at a bet of 20 the total is 100, so 1050 counts as 10 and is
    // big, while 999 counts as 9. A bet of 0 must not get as far as the division.
    bool bigWin = bet > 0 && result.winCredit / (bet * kBraskoHotLines) >= kBigWin;
    result.firstSuspenseReel = FindFirstSuspenseReel(result, bigWin);
    result.risingMask = FindRisingReels(result);
}
