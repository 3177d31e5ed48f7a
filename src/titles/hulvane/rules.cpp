#include "titles/hulvane/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels, kCells = CSCScreenIndex::kCells;
constexpr int kFreeGames = 10;

// The values of a screen: its win, whether it is a free spin, the symbols, and these.
enum { GAGE = kCells + 2, JACKPOT_MODE, HOT_TIME };

// Reel by reel, as far as the symbol or a wild stands there. Of several wilds only the table's last one is
// shown as part of the win.
LineWin FindWays(const SlotTables& tables, const CHulvaneResult& result, int symbol, int64_t bet) {
    LineWin win{.winSymbol = symbol};
    const int shownWild = tables.FindType(WILD);
    int reel = 0, ways = 1;
    for (; reel < kReels; reel++) {
        int cells = 0;
        for (int cell = reel; cell < kCells; cell += kReels) {
            int shown = result.symbols[size_t(cell)];
            if (shown == symbol || tables.TypeOf(shown) == WILD) cells++;
            if (shown == symbol || shown == shownWild) win.winSymbols.push_back(cell);
        }
        if (cells == 0) break;
        ways *= cells;
    }
    win.score = tables.scores[size_t(symbol)].GetScore(reel) * ways;
    win.winCredit = bet * win.score;
    return win;
}

template <class Counts>
int FindLeadingReels(const CHulvaneResult& result, Counts counts) {
    int mask = 0;
    for (int reel = 0; reel < kReels; reel++) {
        bool shows = false;
        for (int cell = reel; cell < kCells; cell += kReels)
            shows = shows || counts(result.symbols[size_t(cell)]);
        if (!shows) break;
        mask |= CSCScreenIndex::GetMask(reel);
    }
    return mask;
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CHulvaneResult& result) {
    for (int cell = 0; cell < kCells; cell += kReels) {
        int symbol = result.symbols[size_t(cell)];
        bool isKnown = std::ranges::find(result.listWin, symbol, &LineWin::winSymbol) != result.listWin.end();
        if (isKnown || tables.TypeOf(symbol) == WILD) continue;
        LineWin win = FindWays(tables, result, symbol, bet);
        if (win.score < 1) continue;
        if (tables.TypeOf(symbol) == FREESPIN) result.freeGameCount = kFreeGames;
        result.paylineMask |= win.GetWinSlotMask();
        result.listWin.push_back(std::move(win));
    }
    result.wildCount = int(std::ranges::count(result.symbols, CHulvaneResult::kWild));
    result.freespinSymbolMask =
        FindLeadingReels(result, [](int symbol) { return symbol == CHulvaneResult::kFreespinSymbol; });
    result.specialSymbolMask =
        FindLeadingReels(result, [](int symbol) { return symbol <= CHulvaneResult::kFreespinSymbol; });
}

void ReadResult(std::span<const int64_t> values, CHulvaneResult& result) {
    ReadSlotScreen(values.first(GAGE), kCells, result);
    result.gageValue = int(values[GAGE]);
    // A kind that the pick game can't show counts as no jackpot; the win is paid all the same.
    int64_t kind = values[JACKPOT_MODE];
    bool isKnown = kind >= CHulvaneResult::JACKPOT_MEGA && kind <= CHulvaneResult::JACKPOT_GRAND;
    result.jackpotMode = isKnown ? int(kind) : 0;
    result.hotTimeEnabled = values[HOT_TIME] != 0;
}

void WriteResult(const CHulvaneResult& result, std::vector<int64_t>& values) {
    values.push_back(result.winCredit);
    values.push_back(result.isFreespin);
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.gageValue, result.jackpotMode, result.hotTimeEnabled});
}
