#include "titles/wexmoor/rules.h"

namespace {

constexpr int kGrandJackpotScore = -1;
constexpr int kFewestFreespins = 3;  // that win free spins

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
    LineWin win{.winSymbols = FindCellsOfType(tables, result, FREESPIN),
                .winSymbol = tables.FindType(FREESPIN)};
    result.firstSuspenseReel = FindSuspenseAfterTwo(win.winSymbols);
    if (int(win.winSymbols.size()) >= kFewestFreespins) AddWin(result, std::move(win));
    result.freeGameCount = tables.CountFreeGames(result.symbols);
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
