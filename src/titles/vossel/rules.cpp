/*
 * Works out what a screen of Vossel has won and which reels should raise hopes. ProcessGameResult
 * runs four searches over the same symbols, for the jackpot, the lines, the free games and the
 * hopes, and each writes its findings into the one result. The masks are only added to, so the
 * result has to come in with them cleared.
 */
#include "titles/vossel/rules.h"

#include <algorithm>

#include "rules/grid_wins.h"
#include "rules/screen_index.h"

namespace {

constexpr int kFewestPoints = 3, kMostPoints = 9;  // that are shown, and that win more
constexpr int kLastPointType = 5;                  // instruments of a higher type are worth nothing
constexpr int kFewestFreeSymbols = 3;
constexpr WildRunRule kLineRule{.isWild = IsOneOf<WILD>,
                                .isSpecial = IsAbove<WILD>,
                                .voidingReels = 3,
                                .behindWilds = BehindWilds::EndsRun,
                                .leadingWilds = LeadingWilds::NeverAlone};

bool IsInstrument(int type) {
    return type > FREESPIN;
}

void FindJackpot(const SlotTables& tables, CVosselResult& result) {
    LineWin win;
    int points = 0;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++) {
        int symbol = result.symbols[size_t(cell)], type = tables.TypeOf(symbol);
        if (!IsInstrument(type)) continue;
        if (win.winSymbol < 0) win.winSymbol = symbol;
        win.winSymbols.push_back(cell);
        // An instrument of a higher type adds no points, yet it still counts among the cells of
        // the win and in instrumentMask.
        if (type <= kLastPointType) points += type - FREESPIN;
        result.instrumentMask |= CSCScreenIndex::GetMask(CSCScreenIndex::ScreenIndexToReel(cell));
    }
    // The mask is filled by now, so it shows the reels with instruments even when the points are
    // too few.
    if (points < kFewestPoints) return;
    // More than nine points pay as nine: 12 becomes 9 and finds the same mode.
    result.jackpotMode = FindJackpotMode(std::min(points, kMostPoints));
    AddWin(result, std::move(win));
}

int CountFreeSymbols(const CVosselResult& result, int reel) {
    int count = 0;
    // Cells are numbered row by row, so a step of kReels goes down one reel.
    for (int cell = reel; cell < CSCScreenIndex::kCells; cell += CSCScreenIndex::kReels)
        count += result.symbols[size_t(cell)] == CVosselResult::kFreespinSymbol;
    return count;
}

// Free-spin symbols are greeted as long as they can still win, and two of them raise hopes.
void FindHopes(CVosselResult& result) {
    int first = CountFreeSymbols(result, 0), third = CountFreeSymbols(result, 2);
    if (first > 0) result.risingMask |= 1 << 0;
    // One symbol on the third reel counts only if the first has one too; two there count by
    // themselves.
    if (third > 0 && (first > 0 || third >= 2)) result.risingMask |= 1 << 2;
    if (first + third >= 2 && CountFreeSymbols(result, 4) > 0) result.risingMask |= 1 << 4;
    if (first > 0 && third > 0) result.firstSuspenseReel = 3;
}

void FindFreeGames(CVosselResult& result) {
    LineWin win{.winSymbol = CVosselResult::kFreespinSymbol};
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (result.symbols[size_t(cell)] == win.winSymbol) win.winSymbols.push_back(cell);
    if (int(win.winSymbols.size()) < kFewestFreeSymbols) return;
    // The longest series stands in until the player has chosen one.
    result.freeGameCount = CVosselResult::kMostFreeGames;
    AddWin(result, std::move(win));
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CVosselResult& result) {
    FindJackpot(tables, result);
    auto findRun = [&](const LineSymbols& line) { return FindPaidRun(tables, line, kLineRule); };
    FindLineWins(tables, kVosselLines, result.symbols, bet, findRun, result);
    FindFreeGames(result);
    FindHopes(result);
}
