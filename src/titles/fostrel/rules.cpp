/*
 * Pays runs on lines first, then the scatter, and last marks the reels that show a seven.
 */
#include "titles/fostrel/rules.h"

namespace {

constexpr int kSpecialType = 1;
constexpr int kShortestRun = 3;

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CFostrelResult& result) {
    int special = tables.FindType(kSpecialType);
    auto findRun = [&](const LineSymbols& line) -> std::optional<LineRun> {
        // Tries each start that leaves room for three. On five reels that is 0 to 2: in A B B B C
        // the run at 0 is too short and the one at 1 pays.
        for (int first = 0; first <= int(line.size()) - kShortestRun; first++) {
            LineRun run = FindEqualRun(tables, line, first);
            if (run.count >= kShortestRun && run.symbol != special) return run;
        }
        return std::nullopt;
    };
    FindLineWins(tables, kFostrelLines, result.symbols, bet, findRun, result);
    FindScatterWin(tables, special, bet, result);
    result.risingMask = FindReelsWith(result, CFostrelResult::kSeven);
}
