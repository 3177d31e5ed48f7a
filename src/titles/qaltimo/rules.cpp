/*
 * Translates between the server's list of values and a result, and works out from the screen what
 * the machine shows. ReadResult fills in the screen and the multiplied value; ProcessGameResult
 * then finds the wins and the reels that get special treatment.
 */
#include "titles/qaltimo/rules.h"

namespace {

// Places in the server's values, the last three of 20. Indexing a span checks nothing, so
// ReadResult needs the full list.
constexpr size_t kMultiplerValue = 17, kMultiplerOnValue = 18, kQaltimoHotTimeValue = 19;
constexpr size_t kShownFreeSymbols = 2, kWinningFreeSymbols = 3;
constexpr WildRunRule kQaltimoLineRule{.isWild = IsOneOf<WILD>,
                                       .isSpecial = IsOneOf<FREESPIN>,
                                       .voidingReels = 2,
                                       .behindWilds = BehindWilds::EndsRun,
                                       .leadingWilds = LeadingWilds::AsTheSecond};

void ProcessFreespinSymbolIndex(const SlotTables& tables, CQaltimoResult& result) {
    LineWin win{.winSymbols = FindCellsOfType(tables, result, FREESPIN),
                .winSymbol = CQaltimoResult::kFreespin};
    // Set even for a single symbol, which is not yet a win.
    result.risingMask = win.GetWinSlotReelMask();
    result.firstSuspenseReel = FindSuspenseAfterTwo(win.winSymbols);
    // Two symbols are added as a win without free games; three or more bring 12.
    if (win.winSymbols.size() >= kWinningFreeSymbols) result.freeGameCount = CQaltimoResult::kFreeGames;
    // Has to come last, as it moves `win` away.
    if (win.winSymbols.size() >= kShownFreeSymbols) AddWin(result, std::move(win));
}

}  // namespace

void ReadResult(std::span<const int64_t> values, CQaltimoResult& result) {
    ReadClassicScreen(values, kClassicFirstSymbol, result);
    result.multipler = int(values[kMultiplerValue]);
    result.multiplerOn = values[kMultiplerOnValue] == 1;
    result.hotTimeEnabled = values[kQaltimoHotTimeValue] == 1;
}

void WriteResult(const CQaltimoResult& result, std::vector<int64_t>& values) {
    // In the order in which ReadResult takes them; the flag becomes 1 or 0.
    const int further[] = {result.multipler, result.multiplerOn};
    WriteClassicScreen(result, kClassicFirstSymbol, further, values);
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CQaltimoResult& result) {
    auto findRun = [&](const LineSymbols& line) { return FindPaidRun(tables, line, kQaltimoLineRule); };
    FindLineWins(tables, kQaltimoLines, result.symbols, bet, findRun, result);
    ProcessFreespinSymbolIndex(tables, result);
    result.wildMask = FindReelsWith(result, CQaltimoResult::kWild);
}
