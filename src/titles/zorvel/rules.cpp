/*
 * Turns the server's flat row of numbers into a result and back, and finds in its symbols which
 * wins to show. ReadResult fills in the credits, symbols and masks; ProcessGameResult then adds
 * the wins, in free spins from the specials alone, otherwise from the lines and the award. The
 * cell masks come last because they are gathered from listWin. Both steps append to lists, so they
 * need a fresh result.
 */
#include "titles/zorvel/rules.h"

#include <algorithm>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels, kCells = CSCScreenIndex::kCells;
constexpr WildRunRule kLineRule{.isWild = IsOneOf<WILD>,
                                .isSpecial = IsOneOf<2, 3>,
                                .voidingReels = 2,
                                .behindWilds = BehindWilds::EndsRun,
                                .leadingWilds = LeadingWilds::AsTheSecondIfRunPays};
constexpr size_t kFewestSpecials = 3;

// The values of a screen: its win, the wheel's, the kind of spin, the symbols, and these.
enum { SYMBOLS = 3, OLD_MASK = SYMBOLS + kCells, NEW_MASK, BONUS_SCORE, HOT_TIME, FREE_GAMES };

void FindLineWin(const SlotTables& tables, int64_t bet, int line, CZorvelResult& result) {
    std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
    auto run = symbols ? FindPaidRun(tables, *symbols, kLineRule) : std::nullopt;
    if (!run) return;
    CZorvelWinInfo win;
    // A score of -1 marks the grand jackpot. It becomes 0 before MakeLineWin reads the run, so
    // that the marker does not pass for a score.
    if (run->score == -1 && !run->wildsAlone) {
        run->score = 0;
        result.jackpotMode = CZorvelResult::JACKPOT_GRAND;
    }
    static_cast<LineWin&>(win) = MakeLineWin(tables, line, *run, bet);
    result.listWin.push_back(std::move(win));
}

// Gathers the specials wherever they stand, which no line does.
CZorvelWinInfo GatherSpecials(const SlotTables& tables, const CZorvelResult& result) {
    CZorvelWinInfo win;
    for (int cell = 0; cell < kCells; cell++)
        if (tables.TypeOf(result.symbols[size_t(cell)]) == FREESPIN) win.winSymbols.push_back(cell);
    return win;
}

void FindAward(const SlotTables& tables, CZorvelResult& result) {
    CZorvelWinInfo win = GatherSpecials(tables, result);
    if (win.winSymbols.size() < kFewestSpecials) return;
    win.winSymbol = CZorvelResult::kSpecialSymbol;
    result.listWin.push_back(std::move(win));
}

void FindFreespinWin(const SlotTables& tables, int64_t bet, CZorvelResult& result) {
    CZorvelWinInfo win = GatherSpecials(tables, result);
    if (win.winSymbols.size() < kFewestSpecials || result.winCredit <= 0) return;
    // Set before the masks are compared, so a full screen that pays keeps its jackpot even when no
    // further special was held.
    if (win.winSymbols.size() == kCells) result.jackpotMode = CZorvelResult::JACKPOT_MAJOR;
    if (result.oldFreespinMask == result.newFreespinMask) return;
    win.winSymbol = tables.FindType(FREESPIN);
    win.winCredit = result.winCredit;
    // A winCredit of 5000 at a bet of 100 gives a score of 50; a bet of 0 gives 0 instead of a
    // division by zero.
    win.score = bet > 0 ? int(result.winCredit / bet) : 0;
    result.listWin.push_back(std::move(win));
}

void FindMasks(CZorvelResult& result) {
    if (result.listWin.empty()) return;
    int wildWins = 0;
    for (const CZorvelWinInfo& win : result.listWin) {
        result.paylineMask |= win.GetWinSlotMask();
        if (win.winSymbol == CZorvelResult::kWildSymbol) wildWins |= win.GetWinSlotMask();
    }
    // If a wild's own win covers cells 0 and 1, wildWins is 3: wilds there lose their bits, while
    // a wild in cell 2 keeps its own.
    for (int cell = 0; cell < kCells; cell++)
        if (result.symbols[size_t(cell)] == CZorvelResult::kWildSymbol)
            result.wildMask |= CSCScreenIndex::GetScreenMask(cell) & ~wildWins;
}

// The last reels wait while one more symbol could win something.
int FindSuspense(const CZorvelResult& result) {
    auto shown = [&](int symbol, int reels) { return result.CountSymbol(symbol, reels); };
    // The answer is a reel index from 0, the last reel to stop normally. Two specials on the first
    // two reels give 1, so the third reel is the first to wait.
    if (shown(CZorvelResult::kSpecialSymbol, 2) >= 2) return 1;
    for (int reels = 2; reels <= 4; reels++)
        if (shown(CZorvelResult::kSpinSymbol, reels) >= 2) return reels - 1;
    bool wilds = true;
    // The count must grow with each reel added, which means that each of the first four reels
    // shows a wild. Then only the fifth waits.
    for (int reels = 1; reels <= 4; reels++)
        wilds &= shown(CZorvelResult::kWildSymbol, reels) > shown(CZorvelResult::kWildSymbol, reels - 1);
    return wilds || shown(CZorvelResult::kSpecialSymbol, 4) >= 2 ? 3 : 0;
}

}  // namespace

// Needs all 23 values: three leading ones, 15 symbols from index 3, then the masks at 18 and 19
// and the last three at 20 to 22.
void ReadResult(std::span<const int64_t> values, CZorvelResult& result) {
    result.winCredit = values[0];
    result.bonusCredit = values[1];
    result.isFreespin = values[2] == 1 || values[2] == 3;
    for (int64_t symbol : values.subspan(SYMBOLS, kCells))
        result.symbols.push_back(int(symbol));
    result.oldFreespinMask = int(values[OLD_MASK]);
    result.newFreespinMask = int(values[NEW_MASK]);
    result.bonusScore = int(values[BONUS_SCORE]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    result.freeGameCount = int(values[FREE_GAMES]);
}

void WriteResult(const CZorvelResult& result, std::vector<int64_t>& values) {
    // The order must match what ReadResult expects. A spin kind of 3 goes out as 1, which reads
    // back as a free spin just the same.
    values.insert(values.end(), {result.winCredit, result.bonusCredit, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.oldFreespinMask, result.newFreespinMask, result.bonusScore,
                                 result.hotTimeEnabled, result.freeGameCount});
}

void ProcessGameResult(const SlotTables& tables, int64_t bet, CZorvelResult& result) {
    if (result.isFreespin) {
        FindFreespinWin(tables, bet, result);
    } else {
        for (int line = 0; line < kZorvelLines; line++)
            FindLineWin(tables, bet, line, result);
        FindAward(tables, result);
        result.sreel = FindSuspense(result);
    }
    FindMasks(result);
}

int CZorvelResult::CountSymbol(int symbol, int reels) const {
    int count = 0;
    // Cells run row by row, so the remainder is the reel: with five reels, cell 7 lies on reel 2.
    for (int cell = 0; cell < kCells; cell++)
        count += cell % kReels < reels && symbols[size_t(cell)] == symbol;
    return count;
}

bool CZorvelResult::CheckFiveKind() const {
    return std::ranges::any_of(listWin, [](const CZorvelWinInfo& win) {
        // Symbols up to 2 are the special, the wild and the spin symbol; their wins do not count
        // here, however many cells they cover.
        return win.winSymbols.size() >= kReels && win.winSymbol > kSpinSymbol;
    });
}
