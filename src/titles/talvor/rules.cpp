/*
 * Scores a three-symbol screen against the pay table and carries results into and out of flat
 * records of nine values. ProcessGameResult takes the first row that enough reels fit, so the
 * order of the rows decides which win counts, and it derives the winning reels from that row's
 * number. ReadResult and WriteResult have to keep the same layout.
 */
#include "titles/talvor/rules.h"

#include <algorithm>

namespace {

constexpr int kAllReels = 7;

bool IsWild(const SlotTables& tables, int symbol) {
    return tables.TypeOf(symbol) == WILD;
}

int GroupOf(const SlotTables& tables, int symbol) {
    return symbol >= 0 && symbol < int(tables.scores.size()) ? tables.scores[size_t(symbol)].partner : -1;
}

bool Fits(const SlotTables& tables, const PayRow& row, const CTalvorResult& result, int reel) {
    int symbol = result.GetSymbol(reel), wanted = row.needs[0].symbol;
    if (row.kind != 1) return symbol >= 0 && symbol == wanted;
    // Rows of kind 1 want a group. A reel that fails CheckReelStatus counts as group -1, as does a
    // symbol outside the table, so such reels fit a row that wants -1.
    return wanted == (result.CheckReelStatus(reel) ? GroupOf(tables, symbol) : -1);
}

// Wilds join in, but they don't win alone.
int CountFits(const SlotTables& tables, const PayRow& row, const CTalvorResult& result) {
    int fits = 0, wilds = 0;
    for (int reel = 0; reel < kThreeReels; reel++) {
        if (Fits(tables, row, result, reel)) {
            fits++;
        } else if (IsWild(tables, result.GetSymbol(reel))) {
            wilds++;
        }
    }
    // Two fits and one wild make 3. Wilds alone make 0, unless the row wants the wild itself and
    // they count as fits.
    return fits > 0 ? fits + wilds : 0;
}

int FindWinMask(const CTalvorResult& result) {
    if (result.rowNumber != 0) return kAllReels;
    return FindReels(result, [](int symbol) {
        return symbol == CTalvorResult::kCherry || symbol == CTalvorResult::kTalvor;
    });
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t /*bet*/, CTalvorResult& result) {
    // The chain is set before a row is sought, because the reel sounds need it on losing screens
    // too.
    result.chain = CountChain(result, CTalvorResult::IsSeven);
    bool onlyWilds = CountChain(result, [&](int s) { return IsWild(tables, s); }) == kThreeReels;
    auto row = std::ranges::find_if(tables.payRows, [&](const PayRow& each) {
        // A screen of three wilds skips rows that want another symbol; the wild's own group could
        // otherwise fit a group row.
        if (onlyWilds && !IsWild(tables, each.needs[0].symbol)) return false;
        return CountFits(tables, each, result) >= each.needs[0].count;
    });
    if (row == tables.payRows.end()) return;
    result.rowNumber = row->number;
    result.score = row->score;
    // This has to follow the assignment of rowNumber, which decides between the whole screen and,
    // for row 0, single reels.
    result.winMask = FindWinMask(result);
}

// The values of a record: its win, one without a meaning, and these.
enum { FIRST_SYMBOL = 2, WHEEL = 5, REEL_MASK, HOT_TIME, JACKPOT };

void ReadResult(std::span<const int64_t> values, CTalvorResult& result) {
    result.winCredit = values.front();
    ReadPayline(values.subspan(FIRST_SYMBOL), values[REEL_MASK], result);
    result.wheelSymbol = int(values[WHEEL]);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
    result.jackpot = values[JACKPOT] != 0;
}

void WriteResult(const CTalvorResult& result, std::vector<int64_t>& values) {
    values.insert(values.end(),
                  {result.winCredit, 0, result.GetSymbol(0), result.GetSymbol(1), result.GetSymbol(2),
                   result.wheelSymbol, result.reelMask, result.hotTimeEnabled, result.jackpot});
}
