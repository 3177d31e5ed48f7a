/*
 * Finds which row of the pay table a three-reel screen fits, and moves results from and to flat
 * records. ProcessGameResult takes the first row that MatchRow accepts, so the order of the rows
 * decides between several that fit. It sets no credit: the win comes with the record in
 * ReadResult.
 */
#include "titles/mirtago/rules.h"

#include <algorithm>
#include <bit>
#include <optional>

namespace {

constexpr int kGroupKinds = 3;

int CountReels(int mask) {
    return std::popcount(unsigned(mask));
}

// The reels that win by this row; none when it doesn't fit.
std::optional<int> MatchRow(const SlotTables& tables, const PayRow& row, const CMirtagoResult& result) {
    if (row.shown != CountReels(result.reelMask) || row.kind < 0 || row.kind > kGroupKinds)
        return std::nullopt;
    int won = row.takesWilds ? FindReels(result, [&](int s) { return tables.TypeOf(s) == WILD; }) : 0;
    int wilds = CountReels(won);
    for (const PayRow::Need& need : row.needs) {
        if (need.symbol < 0) continue;
        int reels = FindReels(result, [&](int symbol) {
            // Kind 0 asks for the symbol itself, 1 to 3 for its group in the score of that number.
            return need.symbol == (row.kind == 0 ? symbol : tables.scores[size_t(symbol)].GetScore(row.kind));
        });
        // For a need of 3 with two fitting reels and one wild, 1 is missing; the wild covers it,
        // and none is left for the next need.
        int missing = std::max(need.count - CountReels(reels), 0);
        if (missing > wilds) return std::nullopt;
        wilds -= missing;
        won |= reels;
    }
    return won;
}

}  // namespace

void ProcessGameResult(const SlotTables& tables, int64_t /*bet*/, CMirtagoResult& result) {
    result.chain = CountChain(result, CMirtagoResult::IsMultiplier);
    for (const PayRow& row : tables.payRows) {
        std::optional<int> reels = MatchRow(tables, row, result);
        // This asks whether the row fits, not whether reels won: an empty mask is still a fit.
        if (!reels) continue;
        result.winMask = *reels;
        result.rowNumber = row.number;
        result.score = row.score;
        return;
    }
}

// The values of a record: its win, one without a meaning, and these.
enum { FIRST_SYMBOL = 2, REEL_MASK = 5, HOT_TIME };

void ReadResult(std::span<const int64_t> values, CMirtagoResult& result) {
    result.winCredit = values.front();
    ReadPayline(values.subspan(FIRST_SYMBOL), values[REEL_MASK], result);
    result.hotTimeEnabled = values[HOT_TIME] != 0;
}

void WriteResult(const CMirtagoResult& result, std::vector<int64_t>& values) {
    // The order is that of ReadResult; the 0 fills the place it skips.
    values.insert(values.end(), {result.winCredit, 0, result.GetSymbol(0), result.GetSymbol(1),
                                 result.GetSymbol(2), result.reelMask, result.hotTimeEnabled});
}
