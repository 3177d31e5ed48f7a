/*
 * Turns the numbers of a spin answer into a COrvaniResult and back, and derives from its symbols
 * what wins and what the reels should show. ReadResult has to come first, since ProcessGameResult
 * works on the symbols it fills in. ProcessGameResult appends wins and adds bits to the masks
 * without clearing them, so it needs a fresh result and must run once for each.
 */
#include "titles/orvani/rules.h"

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels;
constexpr WildRunRule kLineRule{.isWild = IsOneOf<WILD>,
                                .isSpecial = IsOneOf<FREESPIN>,
                                .voidingReels = 2,
                                .behindWilds = BehindWilds::Joins,
                                .leadingWilds = LeadingWilds::AsTheSecond};

// Cells are numbered row by row, so a step of kReels stays on one reel: with five reels and 15
// cells, reel 1 is cells 1, 6 and 11.
int CountFreespinSymbols(const COrvaniResult& result, int reel) {
    int count = 0;
    for (int cell = reel; cell < CSCScreenIndex::kCells; cell += kReels)
        count += result.symbols[size_t(cell)] == COrvaniResult::kFreespinSymbol;
    return count;
}

// Two free-spin symbols start the suspense; in a series one is enough.
void FindSuspense(COrvaniResult& result) {
    int shown = 0, wanted = result.isFreespin ? 1 : 2;
    for (int reel = 0; reel < kReels; reel++) {
        int count = CountFreespinSymbols(result, reel);
        if (count > 0) result.freeSymbolMask |= CSCScreenIndex::GetMask(reel);
        shown += count;
        // The first reel alone starts no suspense outside a series, even with two symbols on it;
        // the second reel then starts it, with or without a symbol of its own. After the last reel
        // there is nothing left to wait for.
        bool isEarly = reel == 0 && !result.isFreespin;
        bool isLast = reel == kReels - 1;
        // The test for 0 keeps the first reel that qualifies. With free-spin symbols on reels 0
        // and 2 of a normal spin, shown reaches 2 at reel 2 and onSReel becomes 3. The loop still
        // goes on, to complete freeSymbolMask.
        if (result.onSReel == 0 && shown >= wanted && !isEarly && !isLast) result.onSReel = reel + 1;
    }
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t bet, COrvaniResult& result) {
    for (int line = 0; line < kOrvaniLines; line++) {
        std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
        if (!symbols) continue;
        if (auto run = FindPaidRun(tables, *symbols, kLineRule))
            result.listWin.push_back(MakeLineWin(tables, line, *run, bet));
    }
    for (const LineWin& win : result.listWin) {
        result.paylineMask |= win.GetWinSlotMask();
        result.expandWinMask |= win.GetWinSlotReelMask();
    }
    FindSuspense(result);
}

void ReadResult(std::span<const int64_t> values, COrvaniResult& result) {
    ReadSlotScreen(values, CSCScreenIndex::kCells, result, &result.expandReelIndex);
    // A number past the last reel stands for no wide wild and becomes -1.
    if (result.expandReelIndex >= kReels) result.expandReelIndex = -1;
}

void WriteResult(const COrvaniResult& result, std::vector<int64_t>& values) {
    WriteSlotScreen(result, values, result.expandReelIndex);
}
