/*
 * Finds the wins on a 3 x 3 grid. The same search runs twice over the screen, once by columns and
 * once by rows, through a Reading that swaps the two. A symbol found both times keeps one entry
 * whose credit grows. The jackpot comes after these, because from five symbols on its credit is
 * what the screen's win leaves once they are subtracted. So `winCredit` must be filled in
 * beforehand, and `listWin` and `paylineMask` must start empty.
 */
#include "rules/grid_wins.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kSide = 3;
constexpr int kFewestJackpots = 4, kFewestFreespins = 3;
constexpr int kStraightCount = 5;

// Reads the grid in one direction: along the columns, or turned, along the rows.
struct Reading {
    const GridScreen& screen;
    bool turned;

    // `step` is the column and `place` the row, or the reverse when turned: At(1, 2) is cell 7
    // upright and cell 5 turned.
    int At(int step, int place) const {
        return screen.symbols[size_t(turned ? step * kSide + place : place * kSide + step)];
    }
    bool Holds(int step, int symbol) const {
        return At(step, 0) == symbol || At(step, 1) == symbol || At(step, 2) == symbol;
    }
    // All along the way, in one place.
    bool IsStraight(int symbol) const {
        for (int place = 0; place < kSide; place++)
            if (At(0, place) == symbol && At(1, place) == symbol && At(2, place) == symbol) return true;
        return false;
    }
};

int CountSymbol(const GridScreen& screen, int symbol) {
    return int(std::ranges::count(screen.symbols, symbol));
}

int ScoreOf(const SlotTables& tables, const Reading& reading, int symbol) {
    // The first step needs no test, since the caller took the symbol from there. Passing both
    // tests means that there are at least three of it.
    if (!reading.Holds(1, symbol) || !reading.Holds(2, symbol)) return 0;
    const SymbolScore& row = tables.scores[size_t(symbol)];
    int count = CountSymbol(reading.screen, symbol);
    int score = row.GetScore(kSide);
    if (count == kSide) return score;
    bool straight = count == kStraightCount && reading.IsStraight(symbol);
    // Beyond three, the score for three is multiplied by the score for the full count, plus one
    // for five with a straight. With 10 for three and 2 for five, that gives 20, or 30 when
    // straight.
    return score * (row.GetScore(count) + straight);
}

void AddWin(GridScreen& screen, int symbol, int64_t credit, int secondSymbol = -1) {
    GridWin win{.winSymbol = symbol, .winCredit = credit};
    for (int cell = 0; cell < kGridCells; cell++)
        if (int shown = screen.symbols[size_t(cell)]; shown == symbol || shown == secondSymbol)
            win.winSymbols.push_back(cell);
    screen.listWin.push_back(std::move(win));
}

// A symbol that wins both ways has one win with both credits.
void FindSymbolWins(const SlotTables& tables, TypeTest isJackpot, int64_t bet, const Reading& reading,
                    GridScreen& screen) {
    for (int place = 0; place < kSide; place++) {
        int symbol = reading.At(0, place);
        // A symbol that stands twice in the first column or row is tried once, or its credit would
        // be added twice in one direction.
        bool repeated =
            (place > 0 && reading.At(0, 0) == symbol) || (place > 1 && reading.At(0, 1) == symbol);
        if (repeated || symbol == tables.FindType(FREESPIN) || isJackpot(tables.TypeOf(symbol))) continue;
        int score = ScoreOf(tables, reading, symbol);
        if (score <= 0) continue;
        int64_t credit = bet * score;
        auto won = std::ranges::find(screen.listWin, symbol, &GridWin::winSymbol);
        if (won != screen.listWin.end()) {
            // The entry already has every cell with the symbol, so only the credit changes.
            won->winCredit += credit;
        } else {
            AddWin(screen, symbol, credit);
        }
    }
}

void FindJackpotWin(const SlotTables& tables, TypeTest isJackpot, int64_t bet, GridScreen& screen) {
    int count = CountJackpotSymbols(tables, isJackpot, screen);
    int symbol = tables.FindType(WILD);
    if (count < kFewestJackpots || symbol < 0) return;
    int64_t credit = bet * kGridLines * tables.scores[size_t(symbol)].GetScore(count);
    // Four symbols pay by the table. More of them take the rest of the win: 5000 in all with 200
    // listed leaves 4800. The caller below holds it at 0 if the listed wins exceed the total.
    if (count > kFewestJackpots) {
        credit = screen.winCredit;
        for (const GridWin& win : screen.listWin)
            credit -= win.winCredit;
    }
    AddWin(screen, symbol, std::max<int64_t>(credit, 0), isJackpot(SPECIAL) ? tables.FindType(SPECIAL) : -1);
}

}  // namespace

int GridWin::GetWinSlotMask() const {
    int mask = 0;
    for (int cell : winSymbols)
        mask |= CSCScreenIndex::GetScreenMask(cell);
    return mask;
}

int CountJackpotSymbols(const SlotTables& tables, TypeTest isJackpot, const GridScreen& screen) {
    return int(
        std::ranges::count_if(screen.symbols, [&](int symbol) { return isJackpot(tables.TypeOf(symbol)); }));
}

int FindJackpotMode(int jackpotSymbols) {
    if (jackpotSymbols <= kFewestJackpots) return 0;
    // Five to eight symbols give modes 2 to 5, while nine give mode 1.
    return jackpotSymbols == kGridCells ? GridScreen::JACKPOT : jackpotSymbols - 3;
}

void FindGridWins(const SlotTables& tables, TypeTest isJackpot, int64_t bet, GridScreen& screen) {
    FindSymbolWins(tables, isJackpot, bet, {screen, false}, screen);
    FindSymbolWins(tables, isJackpot, bet, {screen, true}, screen);
    FindJackpotWin(tables, isJackpot, bet, screen);
    int freespin = tables.FindType(FREESPIN);
    // Stands after the jackpot and carries no credit, so it takes nothing from the remainder
    // computed there.
    if (freespin >= 0 && CountSymbol(screen, freespin) >= kFewestFreespins)
        AddWin(screen, freespin, 0);  // no credit
    for (const GridWin& win : screen.listWin)
        screen.paylineMask |= win.GetWinSlotMask();
}
