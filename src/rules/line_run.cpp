/*
 * Works out what the symbols along one payline win. ReadLine picks a line's symbols off the
 * screen, one of the run finders measures how far equal symbols reach, and MakeLineWin turns the
 * chosen run into cells and credit. Scores come from RunScore, which gives 0 for a symbol outside
 * the table. FindLeftRun leaves the score to its caller, while FindEqualRun and FindPaidRun fill
 * it in.
 */
#include "rules/line_run.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "rules/screen_index.h"

namespace {

// A symbol that `endsWilds` can't take the place of leading wilds.
LineRun FindRun(const SlotTables& tables, const LineSymbols& line, TypeTest isWild, TypeTest endsWilds) {
    LineRun run{line[0], 1};
    for (; run.count < int(line.size()); run.count++) {
        int next = line[size_t(run.count)], type = tables.TypeOf(next);
        if (isWild(type)) continue;
        // While the run is still all wild, the first other symbol gives it its name: wild, wild,
        // 7, wild, 3 is a run of four 7s. If that symbol's type ends wilds, the name stays and the
        // next test stops the run. A line of nothing but wilds keeps its first symbol.
        if (isWild(tables.TypeOf(run.symbol)) && !endsWilds(type)) run.symbol = next;
        if (next != run.symbol) break;
    }
    return run;
}

bool MayPayWildsAlone(LeadingWilds rule, const LineRun& run) {
    if (rule == LeadingWilds::AsTheSecondIfRunPays) return run.score > 0;
    return rule != LeadingWilds::NeverAlone;
}

}  // namespace

std::optional<LineSymbols> ReadLine(const SlotTables& tables, int line, std::span<const int> symbols) {
    if (line < 0 || line >= int(tables.paylines.size())) {
        // A missing line is logged and skipped by way of the empty result, so callers must test it
        // before use.
        LogInfo(tables.paylines.empty() ? "payline not found" : Format("payline not found : {0}", line));
        return std::nullopt;
    }
    LineSymbols read;
    for (int reel = 0; reel < int(read.size()); reel++)
        read[size_t(reel)] = symbols[size_t(tables.paylines[size_t(line)].GetMaskIndex(reel))];
    return read;
}

LineRun FindLeftRun(const SlotTables& tables, const LineSymbols& line, TypeTest isWild) {
    return FindRun(tables, line, isWild, IsOneOf<>);
}

LineRun FindEqualRun(const SlotTables& tables, const LineSymbols& line, int first) {
    auto begin = line.begin() + first;
    // Wilds have no special part here; only the very same symbol continues the run. `first` must
    // lie within the line, as its symbol is read at once.
    auto end = std::find_if(begin, line.end(), [=](int symbol) { return symbol != *begin; });
    LineRun run{.symbol = *begin, .count = int(end - begin), .first = first};
    run.score = RunScore(tables, run);
    return run;
}

std::optional<LineRun> FindPaidRun(const SlotTables& tables, const LineSymbols& line,
                                   const WildRunRule& rule) {
    TypeTest isSpecial = rule.isSpecial;
    auto voids = [&](int symbol) { return isSpecial(tables.TypeOf(symbol)); };
    // One special symbol on the first `voidingReels` reels cancels the whole line, whatever else
    // stands there.
    if (std::ranges::any_of(std::span(line).first(size_t(rule.voidingReels)), voids)) return std::nullopt;
    LineRun run =
        FindRun(tables, line, rule.isWild, rule.behindWilds == BehindWilds::Joins ? IsOneOf<> : isSpecial);
    run.score = RunScore(tables, run);
    // Not even the wilds pay before a symbol that has no row.
    if (run.symbol < 0 || run.symbol >= int(tables.scores.size())) return std::nullopt;
    // The second symbol can name the wilds because a count above zero means at least two of them.
    // The choice matters when the line starts with two different wilds.
    LineRun wilds{.symbol = line[rule.leadingWilds == LeadingWilds::AsTheFirst ? 0 : 1],
                  .count = CountLeadingWilds(tables, line, rule.isWild),
                  .wildsAlone = true};
    if (wilds.count > 0 && MayPayWildsAlone(rule.leadingWilds, run)) {
        wilds.score = RunScore(tables, wilds);
        // A score of -1 replaces the run although it is the lower number, and the final test lets
        // it through, since only 0 means no win. Otherwise the wilds need a strictly higher score.
        if (wilds.score == -1 || wilds.score > run.score) run = wilds;
    }
    return run.score != 0 ? std::optional(run) : std::nullopt;
}

int CountLeadingWilds(const SlotTables& tables, const LineSymbols& line, TypeTest isWild) {
    auto end = std::ranges::find_if(line, [&](int symbol) { return !isWild(tables.TypeOf(symbol)); });
    int count = int(end - line.begin());
    // A single leading wild counts as none, so it can't win by itself.
    return count >= 2 ? count : 0;
}

int RunScore(const SlotTables& tables, const LineRun& run) {
    if (run.symbol >= 0 && run.symbol < int(tables.scores.size()))
        return tables.scores[size_t(run.symbol)].GetScore(run.count);
    LogInfo(Format("symbol not found : {0}", run.symbol));
    return 0;
}

int LineWin::GetWinSlotMask() const {
    int mask = 0;
    for (int cell : winSymbols)
        mask |= CSCScreenIndex::GetScreenMask(cell);
    return mask;
}

int LineWin::GetWinSlotReelMask() const {
    int mask = 0;
    for (int cell : winSymbols)
        mask |= CSCScreenIndex::GetMask(CSCScreenIndex::ScreenIndexToReel(cell));
    return mask;
}

LineWin MakeLineWin(const SlotTables& tables, int line, const LineRun& run, int64_t bet) {
    LineWin win{
        .paylineIndex = line, .score = run.score, .winSymbol = run.symbol, .winCredit = run.score * bet};
    // Starts at the run's own first reel, so a run of three from reel 2 marks the line's cells on
    // reels 2, 3 and 4.
    for (int reel = run.first; reel < run.first + run.count; reel++)
        win.winSymbols.push_back(tables.paylines[size_t(line)].GetMaskIndex(reel));
    return win;
}
