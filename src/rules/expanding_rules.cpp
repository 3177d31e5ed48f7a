/*
 * Evaluates a spin whose free spins may have a bonus symbol. FindExpandingWins marks the rings
 * first, because the wild test, the count of reels to cover and the suspense build on them. It
 * then scores the covered reels apart from the lines, reads each payline for its best run, and
 * adds the free-spin symbols. The union of the listed wins' cells comes last. Wins and masks are
 * added to what the result holds, so it has to arrive with these still empty. Reading and writing
 * records share one order of values.
 */
#include "rules/expanding_rules.h"

#include <algorithm>
#include <bit>
#include <optional>

#include "rules/screen_index.h"

namespace {

constexpr int kReels = CSCScreenIndex::kReels, kCells = CSCScreenIndex::kCells;
constexpr int kFewestAlone = 3;
constexpr int kFewestFreespinSymbols = 3, kMostCounted = 5;
constexpr int kFreeSpins = 10;
constexpr int kRingType = 2;

// Places in a record.
constexpr size_t kWin = 0, kBonusWin = 1, kIsFreespin = 2, kSymbols = 3,
                 kBonusSymbol = CExpandingResult::kNoneIfAbsent, kHotTime = 19;

// Five is also the answer for a row that pays for none of two, three or four, whether or not it
// pays for five.
int FewestThatPay(const SymbolScore& row) {
    for (int count = 2; count < 5; count++)
        if (row.GetScore(count) > 0) return count;
    return 5;
}

// Says which types are wild, and so win free spins too.
TypeTest FindWildTypes(const CExpandingResult& result) {
    return result.extraBetOn ? IsOneOf<WILD, kRingType> : IsOneOf<WILD>;
}

void FindRings(const SlotTables& tables, CExpandingResult& result) {
    for (int cell = 0; result.extraBetOn && cell < kCells; cell++)
        if (tables.TypeOf(result.symbols[size_t(cell)]) == kRingType) result.ringMask |= 1 << cell;
}

int CountBonusReels(const CExpandingResult& result) {
    if (!result.isFreespin || result.bonusSymbol < 0) return 0;
    unsigned reels = 0;
    // A cell that covering would not change already shows the bonus symbol or a ring. Each reel
    // sets one bit however many such cells it has: cells 1, 6 and 13 lie on reels 1, 1 and 3,
    // which makes two.
    for (int cell = 0; cell < kCells; cell++)
        if (!result.IsExpandSymbol(cell)) reels |= 1u << cell % kReels;
    return std::popcount(reels);
}

void FindExpansion(const SlotTables& tables, CExpandingResult& result) {
    int reels = CountBonusReels(result);
    // Zero reels also stands for a missing bonus symbol, so this test has to come before the
    // symbol is used as an index.
    if (reels == 0 || reels < FewestThatPay(tables.scores[size_t(result.bonusSymbol)])) {
        // With no covered reels there is no separate part of the win, and GetWinCreditOnly then
        // gives the whole of it.
        result.bonusWinCredit = 0;
        return;
    }
    result.bonusScore = RunScore(tables, {result.bonusSymbol, reels});
}

std::optional<LineRun> FindRun(const SlotTables& tables, const LineSymbols& line, const ExpandingRule& rule,
                               const CExpandingResult& result) {
    LineRun run = FindLeftRun(tables, line, FindWildTypes(result));
    // This leaves before the leading wilds are looked at, so such a line gives no win of either
    // kind.
    if (result.isFreespin && run.symbol == result.bonusSymbol) return std::nullopt;  // it pays by covering
    run.score = RunScore(tables, run);
    if (LineRun wilds{line[0], CountLeadingWilds(tables, line)};
        rule.wildsPayAlone && wilds.count >= kFewestAlone) {
        wilds.score = RunScore(tables, wilds);
        // The wilds must be worth strictly more; on a tie the longer run stays. If three wilds
        // score 100 and the run of four they begin scores 50, the line pays 100 for three cells.
        if (wilds.score > run.score) run = wilds;
    }
    return run.score > 0 ? std::optional(run) : std::nullopt;
}

void FindFreespins(const SlotTables& tables, int64_t bet, const ExpandingRule& rule,
                   CExpandingResult& result) {
    LineWin win;
    for (int cell = 0; cell < kCells; cell++) {
        if (!FindWildTypes(result)(tables.TypeOf(result.symbols[size_t(cell)]))) continue;
        win.winSymbols.push_back(cell);
        // The last matching cell names the win. When wilds and rings are mixed, its row in the
        // table gives the score for all of them.
        win.winSymbol = result.symbols[size_t(cell)];
    }
    int count = std::min(int(win.winSymbols.size()), kMostCounted);
    if (count < kFewestFreespinSymbols) return;
    win.score = RunScore(tables, {win.winSymbol, count});
    // A symbol without a score for this count wins no free spins either. Past this point they are
    // granted even when the rule keeps the symbols themselves from paying.
    if (win.score < 1) return;
    result.freeGameCount = kFreeSpins;
    win.winCredit = win.score * bet;
    if (rule.freespinSymbolsPay) result.listWin.push_back(std::move(win));
}

void FindSuspense(CExpandingResult& result) {
    int count = 0;
    for (int reel = 0; reel < kReels - 1; reel++) {
        count += result.GetFreeSymbolCountInReel(reel);
        // Keeps the first reel at which two symbols have landed: both by reel 2 give 1, the second
        // on reel 3 gives 2. The last reel is left out, since nothing spins after it.
        if (count >= 2 && reel >= 2 && result.onSreel == 0) result.onSreel = reel - 1;
    }
}

}  // namespace

void FindExpandingWins(const SlotTables& tables, int64_t bet, const ExpandingRule& rule,
                       CExpandingResult& result) {
    // A number beyond the table becomes "none" here, because FindExpansion uses it to index the
    // scores.
    if (result.bonusSymbol >= int(tables.scores.size())) result.bonusSymbol = -1;
    FindRings(tables, result);
    FindExpansion(tables, result);
    for (int line = 0; line < int(tables.paylines.size()); line++) {
        std::optional<LineSymbols> symbols = ReadLine(tables, line, result.symbols);
        if (!symbols) continue;
        if (auto run = FindRun(tables, *symbols, rule, result))
            result.listWin.push_back(MakeLineWin(tables, line, *run, bet));
    }
    FindFreespins(tables, bet, rule, result);
    FindSuspense(result);
    for (const LineWin& win : result.listWin)
        result.paylineMask |= win.GetWinSlotMask();
}

int CExpandingResult::GetFreeSymbolCountInReel(int reel) const {
    int count = 0;
    // Steps down the reel's rows, since cells are numbered row by row. A cell adds at most one,
    // even if it meets both tests.
    for (int cell = reel; cell < kCells; cell += kReels)
        count += symbols[size_t(cell)] == kWild || IsRing(cell);
    return count;
}

CExpandingResult::Expansion CExpandingResult::FindBonusSymbolInReel(int reel) const {
    if (!isFreespin || bonusSymbol < 0) return NOT_EXPANDED;
    auto shows = [&](int symbol) {
        for (int cell = reel; cell < kCells; cell += kReels)
            if (symbols[size_t(cell)] == symbol) return true;
        return false;
    };
    // The bonus symbol takes precedence over a ring on the same reel. The number of such reels is
    // not checked here, so a reel can be reported while `bonusScore` is 0.
    if (shows(bonusSymbol)) return BY_BONUS_SYMBOL;
    return extraBetOn && shows(kRing) ? BY_RING : NOT_EXPANDED;
}

int CExpandingResult::GetExpandMask() const {
    int mask = 0;
    for (int reel = 0; reel < kReels; reel++)
        if (FindBonusSymbolInReel(reel) != NOT_EXPANDED) mask |= 1 << reel;
    return mask;
}

bool CExpandingResult::IsExpandSymbol(int cell) const {
    return symbols[size_t(cell)] != bonusSymbol && !IsRing(cell);
}

void ReadResult(std::span<const int64_t> values, CExpandingResult& result) {
    auto value = [&](size_t place) { return place < values.size() ? values[place] : 0; };
    result.winCredit = value(kWin);
    result.bonusWinCredit = value(kBonusWin);
    result.isFreespin = value(kIsFreespin) == 1;
    // Symbols are appended, so the result must come without any; places missing from a short
    // record become symbol 0.
    for (size_t cell = 0; cell < kCells; cell++)
        result.symbols.push_back(int(value(kSymbols + cell)));
    // An absent value can't fall back to 0 like the others, as 0 is itself a symbol's number.
    result.bonusSymbol = kBonusSymbol < values.size() ? int(values[kBonusSymbol]) : -1;
    result.hotTimeEnabled = value(kHotTime) != 0;
}

void WriteResult(const CExpandingResult& result, std::vector<int64_t>& values) {
    // The order must match the places ReadResult uses: three values, the symbols at 3 to 17, then
    // the bonus symbol at 18 and the hot time at 19.
    values.insert(values.end(), {result.winCredit, result.bonusWinCredit, result.isFreespin});
    values.insert(values.end(), result.symbols.begin(), result.symbols.end());
    values.insert(values.end(), {result.bonusSymbol, result.hotTimeEnabled});
}
