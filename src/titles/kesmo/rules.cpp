/*
 * Works out what a stopped screen wins: first the points of the sevens wherever they lie, then the
 * lines one by one. ProcessGameResult drives this, and the finders append to listWin and set
 * jackpotMode. The cell masks and the suspense flag are derived from the finished list, so those
 * steps must come last. The counting methods of CKesmoResult read the symbols directly and need no
 * earlier call.
 */
#include "titles/kesmo/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels;
constexpr WildRunRule kLineRule{.isWild = IsOneOf<WILD>,
                                .isSpecial = IsOneOf<FREESPIN, 3, 4, 5>,
                                .voidingReels = 3,
                                .behindWilds = BehindWilds::EndsRun,
                                .leadingWilds = LeadingWilds::AsTheSecond};
constexpr int kMostPoints = 9;

// The sevens are the types 3, 4 and 5, worth 3, 2 and 1 points.
int PointsOfType(int type) {
    return type >= 3 && type <= 5 ? 6 - type : 0;
}

void FindSevens(const SlotTables& tables, CKesmoResult& result) {
    CKesmoWinInfo win;
    win.symbolMode = CKesmoWinInfo::kSevens;
    int points = 0;
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++) {
        int symbol = result.symbols[size_t(cell)];
        int worth = PointsOfType(tables.TypeOf(symbol));
        if (worth == 0) continue;
        // The first seven in cell order names the win, whatever other sevens follow.
        if (win.winSymbol < 0) win.winSymbol = symbol;
        win.winSymbols.push_back(cell);
        points += worth;
    }
    // Fewer than three points win nothing; three to five are listed as a win but leave jackpotMode
    // alone.
    if (points < 3) return;
    // Eight points give 2 + 8 - 6 = 4, JACKPOT8; eleven are cut to nine and give 5, JACKPOT9.
    if (points >= 6) result.jackpotMode = CKesmoResult::JACKPOT6 + std::min(points, kMostPoints) - 6;
    result.listWin.push_back(std::move(win));
}

void FindLineWin(const SlotTables& tables, int64_t bet, int line, CKesmoResult& result) {
    std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
    if (!symbols) return;
    if (CountLeadingWilds(tables, *symbols) == kReels) {
        // Replaces a pool the sevens may have set, as the lines are searched after them.
        result.jackpotMode = CKesmoResult::JACKPOT;
        LineRun wilds{(*symbols)[0], kReels};
        result.listWin.push_back({MakeLineWin(tables, line, wilds, bet), CKesmoWinInfo::kJackpot});
    } else if (auto run = FindPaidRun(tables, *symbols, kLineRule)) {
        result.listWin.push_back({MakeLineWin(tables, line, *run, bet)});
    }
}

bool HasSuspense(const CKesmoResult& result) {
    // Reels count from 0, so these two look at the first three reels.
    if (result.GetTotalFreeSymbolCountInReel(2) >= 2 || result.GetSevenCountInReel(2) >= 5) return true;
    return std::ranges::any_of(result.listWin, [](const CKesmoWinInfo& win) {
        return win.winSymbol == 0 && win.winSymbols.size() > 3;  // by wilds alone
    });
}

// Adds up what the symbols on the reels up to `reel` are worth.
template <class Worth>
int SumUpTo(const CKesmoResult& result, int reel, Worth worth) {
    int sum = 0;
    // Cells run row by row: with five reels, cell 7 lies on reel 7 % 5 = 2.
    for (int cell = 0; cell < CSCScreenIndex::kCells; cell++)
        if (cell % kReels <= reel) sum += worth(result.symbols[size_t(cell)]);
    return sum;
}

}  // namespace

// Needs a fresh result with its symbols filled in: wins are appended and mask bits added, and
// nothing from an earlier call is cleared.
void ProcessGameResult(const SlotTables& tables, int64_t bet, CKesmoResult& result) {
    FindSevens(tables, result);
    for (int line = 0; line < kKesmoLines; line++)
        FindLineWin(tables, bet, line, result);
    for (const CKesmoWinInfo& win : result.listWin) {
        result.paylineMask |= win.GetWinSlotMask();
        // A jackpot by points adds no cells here, since its win has the mode kSevens.
        if (win.IsJackpot()) result.jackpotMask |= win.GetWinSlotMask();
    }
    result.onSreel = HasSuspense(result);
}

bool CKesmoResult::IsSeven(int cell) const {
    return symbols[size_t(cell)] >= kFirstSeven && symbols[size_t(cell)] <= kLastSeven;
}

int CKesmoResult::GetTotalFreeSymbolCountInReel(int reel) const {
    return SumUpTo(*this, reel, [](int symbol) { return symbol == kFreespinSymbol ? 1 : 0; });
}

int CKesmoResult::GetSevenCountInReel(int reel) const {
    return SumUpTo(*this, reel, [](int symbol) {
        // Goes by symbol number, not by type: 2, 3 and 4 give 5 - symbol, so 3, 2 and 1 points.
        return symbol >= kFirstSeven && symbol <= kLastSeven ? kLastSeven + 1 - symbol : 0;
    });
}

bool CKesmoResult::IsGreateWin() const {
    return jackpotMode == JACKPOT || jackpotMode == JACKPOT8 || jackpotMode == JACKPOT9;
}
