/*
 * Finds what a screen wins under rules that mix scattered symbols with paylines. Jackpot and
 * free-spin symbols are gathered cell by cell into a win without a line, while ordinary runs go
 * through the shared line search with the rule below. All findings are written into the one result
 * record, whose symbols must be filled in beforehand. The masks for hopeful symbols are only added
 * to, so they must come in as zero.
 */
#include "rules/points_rules.h"

#include <algorithm>

#include "rules/grid_wins.h"
#include "rules/screen_index.h"

namespace {

constexpr int kFewestPoints = 3, kMostPoints = 9;  // Fewer are not shown, and more win no more.
constexpr int kLastPointType = 5;                  // Jackpot symbols of a higher type are worth nothing.
constexpr size_t kFewestFreeSymbols = 3;
constexpr WildRunRule kPointsLineRule{.isWild = IsOneOf<WILD>,
                                      .isSpecial = IsAbove<WILD>,
                                      .voidingReels = 3,
                                      .behindWilds = BehindWilds::EndsRun,
                                      .leadingWilds = LeadingWilds::NeverAlone};

// Gathers the cells with symbols of such types, wherever they stand.
LineWin GatherSymbols(const SlotTables& tables, const PointsScreen& result, TypeTest counts) {
    LineWin win;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++) {
        int symbol = result.symbols[size_t(cell)];
        if (!counts(tables.TypeOf(symbol))) continue;
        // The first counted cell in screen order names the win, even when symbols of several types
        // are gathered.
        if (win.winSymbol < 0) win.winSymbol = symbol;
        win.winSymbols.push_back(cell);
    }
    return win;
}

void FindPointsJackpot(const SlotTables& tables, PointsScreen& result) {
    LineWin win = GatherSymbols(tables, result, IsAbove<FREESPIN>);
    // The masks are set before the points are tested, so jackpot symbols are marked even on a
    // screen with too few points.
    result.jackpotCells = win.GetWinSlotMask();
    result.jackpotReels = win.GetWinSlotReelMask();
    int points = 0;
    // A symbol is worth its type less FREESPIN, so types 3, 4 and 5 give 1, 2 and 3 points. Two of
    // type 5 and one of type 3 make 3 + 3 + 1 = 7.
    for (int cell : win.winSymbols)
        if (int type = tables.TypeOf(result.symbols[size_t(cell)]); type <= kLastPointType)
            points += type - FREESPIN;
    if (points < kFewestPoints) return;
    result.jackpotMode = FindJackpotMode(std::min(points, kMostPoints));
    AddWin(result, std::move(win));
}

int GetFreeSymbolCountInReel(const PointsScreen& result, int reel) {
    int count = 0;
    // Cells of one reel lie five apart: reel 2 has cells 2, 7 and 12.
    for (int cell = reel; cell < CSCScreenIndex::kCells; cell += CSCScreenIndex::kReels)
        count += result.symbols[size_t(cell)] == PointsScreen::kFreespinSymbol;
    return count;
}

// Free-spin symbols are greeted as long as they can still win, and two of them start the suspense.
void FindHopes(const LineWin& free, PointsScreen& result) {
    int first = GetFreeSymbolCountInReel(result, 0), third = GetFreeSymbolCountInReel(result, 2);
    // Indexed by reel. The first reel is always hopeful, the second and fourth never are. With one
    // symbol on reel 0 and one on reel 2, the last reel is hopeful too, as 1 + 1 reaches two.
    const bool isHopeful[] = {true, false, first > 0 || third >= 2, false, first + third >= 2};
    for (int cell : free.winSymbols) {
        int reel = CSCScreenIndex::ScreenIndexToReel(cell);
        if (!isHopeful[reel]) continue;
        result.hopefulCells |= CSCScreenIndex::GetMask(cell);
        result.risingMask |= CSCScreenIndex::GetMask(reel);
    }
    if (free.winSymbols.size() >= 2 && first > 0 && third > 0) result.firstSuspenseReel = 3;
}

void FindChosenGames(const SlotTables& tables, PointsScreen& result) {
    LineWin win = GatherSymbols(tables, result, IsOneOf<FREESPIN>);
    FindHopes(win, result);
    if (win.winSymbols.size() < kFewestFreeSymbols) return;
    result.freeGameCount = kChosenGames[0];
    AddWin(result, std::move(win));
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, PointsScreen& result) {
    FindPointsJackpot(tables, result);
    auto findRun = [&](const LineSymbols& line) { return FindPaidRun(tables, line, kPointsLineRule); };
    FindLineWins(tables, kPointsLines, result.symbols, bet, findRun, result);
    FindChosenGames(tables, result);
}
