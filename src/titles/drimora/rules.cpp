/*
 * Works out the wins of a Drimora screen and turns a result into a row of numbers and back.
 * ProcessGameResult first decides between a full screen and ordinary count wins, then looks for
 * suspense. ReadResult and WriteResult must keep to the same order of values.
 */
#include "titles/drimora/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kCells = CSCScreenIndex::kCells;
constexpr int kFewestToWin = 5, kFewestForSuspense = 6;

// The values of a screen: its win, whether it is a re-spin, the symbols, and these.
enum { NEW_MASK = 2 + kCells, HELD_SYMBOL, OLD_MASK, FREE_GAMES, HOT_TIME };

// A full screen wins with all its cells but makes no entry among the wins, whether it is a jackpot or not.
void FindJackpot(const SlotTables& tables, CDrimoraResult& result) {
    result.paylineMask = CSCScreenIndex::FULL_MASK;
    int type = tables.TypeOf(result.symbols.front());
    // A full screen of any other type leaves jackpotMode at 0, which means no jackpot.
    if (type >= CDrimoraResult::JACKPOT_GRAND && type <= CDrimoraResult::JACKPOT_MINOR)
        result.jackpotMode = type;
}

void FindCountWins(const SlotTables& tables, int64_t bet, CDrimoraResult& result) {
    // Several symbols can win on one screen, each with an entry of its own. With a bet of 100, a
    // score of 3 pays 300.
    for (int symbol = 0; symbol < int(tables.scores.size()); symbol++) {
        int count = int(std::ranges::count(result.symbols, symbol));
        int score = tables.scores[size_t(symbol)].GetScore(count);
        if (count < kFewestToWin || score < 1) continue;
        result.AddWin({.winSymbols = result.FindCells(symbol),
                       .score = score,
                       .winSymbol = symbol,
                       .winCredit = bet * score});
    }
}

// Gives the earliest reel by which some symbol has six cells, or 0 for no suspense. The last reel
// is left out, as none is still running after it.
int FindSuspense(const CDrimoraResult& result) {
    for (int reel = 1; reel < CSCScreenIndex::kReels - 1; reel++)
        for (int symbol = 0; symbol < CDrimoraResult::kSymbols; symbol++)
            if (result.CountOnReels(symbol, reel + 1) >= kFewestForSuspense) return reel;
    return 0;
}

}  // namespace

// With 15 cells the first 17 values are the win, the re-spin flag and the symbols; the five named
// ones follow at 17 to 21, which makes kValues 22.
void ReadResult(std::span<const int64_t> values, CDrimoraResult& result) {
    ReadSlotScreen(values.first(NEW_MASK), kCells, result);
    result.newFreespinMask = int(values[NEW_MASK]);
    result.freespinSymbolIndex = int(values[HELD_SYMBOL]);
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.freeGameCount = int(values[FREE_GAMES]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
}

void WriteResult(const CDrimoraResult& result, std::vector<int64_t>& values) {
    values.insert(values.end(), {result.winCredit, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.newFreespinMask, result.freespinSymbolIndex, result.oldFreespinMask,
                                 result.freeGameCount, result.hotTimeEnabled});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CDrimoraResult& result) {
    // The full screen is tested first so that it is not paid as a count win too. The screen must
    // not be empty, since front is read.
    if (std::ranges::count(result.symbols, result.symbols.front()) == kCells) {
        FindJackpot(tables, result);
    } else {
        FindCountWins(tables, bet, result);
    }
    // A re-spin gets no suspense from here.
    if (!result.isFreespin) result.sreel = FindSuspense(result);
}
