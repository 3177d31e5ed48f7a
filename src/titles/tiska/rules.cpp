#include "titles/tiska/rules.h"

#include <algorithm>
#include <numeric>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels, kCells = CSCScreenIndex::kCells;

// The values of a screen: its win, whether it is a free spin, the symbols, and these.
enum { OLD_MASK = 2 + kCells, NEW_MASK, HOT_TIME, FREE_GAMES, GRAND_JACKPOT };

// Every symbol but the ordinary ones is wild.
constexpr bool IsSpecialType(int type) {
    return type != PLAIN;
}

constexpr WildRunRule kLineRule{.isWild = IsSpecialType,
                                .isSpecial = IsOneOf<>,
                                .voidingReels = 0,
                                .behindWilds = BehindWilds::Joins,
                                .leadingWilds = LeadingWilds::AloneIfMore};

LineWin MakeFullScreenWin(const CTiskaResult& result) {
    LineWin win{.winSymbol = CTiskaResult::kSpecialSymbol, .winCredit = result.winCredit};
    win.winSymbols.resize(kCells);
    std::iota(win.winSymbols.begin(), win.winSymbols.end(), 0);
    return win;
}

int CountOnReel(const CTiskaResult& result, int symbol, int reel) {
    int count = 0;
    for (int cell = reel; cell < kCells; cell += kReels)
        count += result.symbols[size_t(cell)] == symbol;
    return count;
}

// The last reels wait while one more special could win free spins, or one more seven the best line.
int FindSuspense(const CTiskaResult& result) {
    int specials = CountOnReel(result, CTiskaResult::kSpecialSymbol, 0);
    bool sevens = CountOnReel(result, CTiskaResult::kSeven, 0) > 0;
    for (int reel = 1; reel < kReels - 1; reel++) {
        specials += CountOnReel(result, CTiskaResult::kSpecialSymbol, reel);
        sevens &= CountOnReel(result, CTiskaResult::kSeven, reel) > 0;
        if (specials >= 2) return reel;
    }
    return sevens ? kReels - 2 : 0;
}

}  // namespace

void ReadResult(std::span<const int64_t> values, CTiskaResult& result) {
    ReadSlotScreen(values.first(OLD_MASK), kCells, result);
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.newFreespinMask = int(values[NEW_MASK]);
    if (result.isFreespin)
        ReadHeldCells(values[OLD_MASK], values[NEW_MASK], CTiskaResult::kSpecialSymbol, result);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    result.freeGameCount = int(values[FREE_GAMES]);
    result.grandJackpot = values[GRAND_JACKPOT] != 0;
}

void WriteResult(const CTiskaResult& result, std::vector<int64_t>& values) {
    values.insert(values.end(), {result.winCredit, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.hotTimeEnabled,
                                 result.freeGameCount, result.grandJackpot});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CTiskaResult& result) {
    if (std::ranges::all_of(result.symbols,
                            [&](int symbol) { return IsSpecialType(tables.TypeOf(symbol)); })) {
        result.listWin.push_back(MakeFullScreenWin(result));
    } else {
        for (int line = 0; line < kTiskaLines; line++) {
            std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
            if (auto run = symbols ? FindPaidRun(tables, *symbols, kLineRule) : std::nullopt)
                result.listWin.push_back(MakeLineWin(tables, line, *run, bet));
        }
    }
    for (const LineWin& win : result.listWin)
        result.paylineMask |= win.GetWinSlotMask();
    if (!result.isFreespin) result.sreel = FindSuspense(result);
}
