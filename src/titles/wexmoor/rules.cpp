#include "titles/wexmoor/rules.h"

#include <algorithm>

namespace {

constexpr int kGrandJackpotScore = -1;
constexpr int kFewestFreespins = 3, kMostFreespins = 5;  // symbols that count for free spins

std::optional<LineRun> FindWexmoorRun(const SlotTables& tables, const LineSymbols& line) {
    if (tables.TypeOf(line[0]) == FREESPIN || tables.TypeOf(line[1]) == FREESPIN) return std::nullopt;
    LineRun run{line[0], CountLeadingWilds(tables, line)};
    if (run.count == 0) run = FindLeftRun(tables, line);
    run.score = RunScore(tables, run);
    return run;
}

// What it pays is in the credit of the whole screen.
void SettleGrandJackpot(CWexmoor5Result& result) {
    for (LineWin& win : result.listWin) {
        if (win.score != kGrandJackpotScore) continue;
        result.grandJackpot = true;
        win.score = 0;
        win.winCredit = 0;
    }
}

// They are shown like a winning line. The last reels wait once two of them are there.
void FindFreespins(const SlotTables& tables, CWexmoor5Result& result) {
    std::vector<int> cells = FindCellsOfType(tables, result, FREESPIN);
    result.firstSuspenseReel = FindSuspenseAfterTwo(cells);
    int count = int(cells.size());
    if (count < kFewestFreespins) return;
    result.freeGameCount = RunScore(tables, {CWexmoor5Result::kFreespin, std::min(count, kMostFreespins)});
    int first = result.symbols[size_t(cells.front())];
    AddWin(result, {.winSymbols = std::move(cells), .winSymbol = first});
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CWexmoor5Result& result) {
    auto findRun = [&](const LineSymbols& line) { return FindWexmoorRun(tables, line); };
    FindLineWins(tables, kWexmoorLines, result.symbols, bet, findRun, result);
    SettleGrandJackpot(result);
    FindFreespins(tables, result);
    result.wildMask = FindReelsWith(result, CWexmoor5Result::kWild);
    result.risingMask = FindReelsWith(result, CWexmoor5Result::kFreespin) & ~result.wildMask;
}
