/*
 * Finds the line wins, then goes over them to turn marked scores into jackpots and to collect the
 * cells of full lines. The same unit reads and writes the record of a spin.
 */
#include "titles/hexalo/rules.h"

namespace {

// Marks in the pay table, not amounts; SettleJackpot replaces them with 0.
constexpr int kJackpotScore = -1, kSmallJackpotScore = -2;
// The symbols begin one place later than in a classic record, in line with the extra value in
// kValues.
constexpr int kFirstSymbol = kClassicFirstSymbol + 1;

// What a jackpot pays is in the credit of the whole screen.
void SettleJackpot(LineWin& win, CHexaloResult& result) {
    if (win.score == kJackpotScore) result.jackpotMode = CHexaloResult::JACKPOT;
    // The big jackpot wins in either order: it overwrites the small one, which is set only while
    // there is none.
    if (win.score == kSmallJackpotScore && result.jackpotMode == 0)
        result.jackpotMode = CHexaloResult::SMALL_JACKPOT;
    win.score = 0;
    win.winCredit = result.winCredit;
}

// The reels from the first one on that all show it.
int FindUnbrokenReels(const CHexaloResult& result, int symbol) {
    int reels = FindReelsWith(result, symbol);
    // Adding 1 carries through the low ones: 01011 becomes 01100, and the mask leaves 00011, the
    // first two reels. Without the first reel nothing is left.
    return reels & ~(reels + 1);
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, CHexaloResult& result) {
    auto findRun = [&](const LineSymbols& line) { return FindEqualRun(tables, line); };
    FindLineWins(tables, kHexaloLines, result.symbols, bet, findRun, result);
    for (LineWin& win : result.listWin) {
        if (win.score == kJackpotScore || win.score == kSmallJackpotScore) SettleJackpot(win, result);
        if (win.winSymbols.size() == 5) result.fullLineMask |= win.GetWinSlotMask();
    }
    result.risingMask = FindUnbrokenReels(result, CHexaloResult::kGoldSeven) |
                        FindUnbrokenReels(result, CHexaloResult::kSilverSeven);
}

void ReadResult(std::span<const int64_t> values, CHexaloResult& result) {
    ReadClassicScreen(values, kFirstSymbol, result);
}

void WriteResult(const CHexaloResult& result, std::vector<int64_t>& values) {
    WriteClassicScreen(result, kFirstSymbol, {}, values);
}
