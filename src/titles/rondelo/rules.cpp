/*
 * Turns the numbers of a spin into a result and back, and works out its wins. ReadResult fills in
 * symbols and coins; ProcessGameResult then makes the wild screen, reads the lines from it and
 * marks the winning reels. Free-spin symbols are looked for on the screen as sent. The order
 * matters, because the line wins depend on swapSymbols.
 */
#include "titles/rondelo/rules.h"

#include "rules/screen_index.h"

namespace {

// The five modes take 18 to 22, between the mask and the free games; WriteResult has to append in
// this same order.
constexpr size_t kExpandMaskValue = 17, kFirstModeValue = 18, kFreeGamesValue = 23;
constexpr int kFewestCountedReels = 2;
constexpr int kRondeloSuspenseReel = 3;  // Only the first three reels can start a suspense.
constexpr WildRunRule kRondeloLineRule{.isWild = IsOneOf<WILD>,
                                       .isSpecial = IsOneOf<FREESPIN>,
                                       .voidingReels = 3,
                                       .behindWilds = BehindWilds::EndsRun,
                                       .leadingWilds = LeadingWilds::AsTheSecond};

// Gives a bit for each row, from the top.
int FindCoveredRows(const CRondeloResult& result, int reel) {
    constexpr std::array kRowsByMode = {0b111, 0b001, 0b011, 0b100, 0b110};
    // A coin that counts covers its whole reel, even if it was sent as a part. One that does not
    // count still covers its own rows: EXPAND_MODE_TOP2 gives 0b011, the upper two.
    int mode =
        result.IsCounted(reel) ? CRondeloResult::EXPAND_MODE_CENTER : result.GetExpandModeForResult(reel);
    return mode >= 0 && mode < int(kRowsByMode.size()) ? kRowsByMode[size_t(mode)] : 0;
}

void MakeExpandedReel(CRondeloResult& result) {
    // The copy comes before the test, because the lines are read from swapSymbols even when
    // nothing turns wild.
    result.swapSymbols = result.symbols;
    if (!result.TurnsWild()) return;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (FindCoveredRows(result, CSCScreenIndex::ScreenIndexToReel(cell)) >>
                CSCScreenIndex::GetRowIndex(cell) &
            1)
            result.swapSymbols[size_t(cell)] = CRondeloResult::kWild;
}

}  // namespace

bool CRondeloResult::TurnsWild() const {
    int counted = 0;
    for (int reel = 0; reel < CSCScreenIndex::kReels; reel++)
        counted += IsCounted(reel);
    return counted >= kFewestCountedReels;
}

void ReadResult(std::span<const int64_t> values, CRondeloResult& result) {
    ReadClassicScreen(values, kClassicFirstSymbol, result);
    result.expandMask = int(values[kExpandMaskValue]);
    for (size_t reel = 0; reel < result.expandModes.size(); reel++)
        result.expandModes[reel] = int(values[kFirstModeValue + reel]);
    result.freeGameCount = int(values[kFreeGamesValue]);
}

void WriteResult(const CRondeloResult& result, std::vector<int64_t>& values) {
    std::vector<int> further{result.expandMask};
    for (int mode : result.expandModes)
        further.push_back(mode);
    further.push_back(result.freeGameCount);
    WriteClassicScreen(result, kClassicFirstSymbol, further, values);
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CRondeloResult& result) {
    MakeExpandedReel(result);
    auto findRun = [&](const LineSymbols& line) { return FindPaidRun(tables, line, kRondeloLineRule); };
    FindLineWins(tables, kRondeloLines, result.swapSymbols, bet, findRun, result);
    // Bits are added to what is there, so the mask must start at 0, as in a fresh result.
    for (const LineWin& win : result.listWin)
        result.winReelMask |= win.GetWinSlotReelMask();

    // Free-spin symbols count as they were sent, even under a coin.
    const LineWin free{.winSymbols = FindCellsOfType(tables, result, FREESPIN)};
    result.risingMask = free.GetWinSlotReelMask();
    if (FindSuspenseAfterTwo(free.winSymbols) == kRondeloSuspenseReel)
        result.firstSuspenseReel = kRondeloSuspenseReel;
}
