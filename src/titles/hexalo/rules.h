#pragma once

#include "rules/classic_rules.h"

// The rules of Hexalo: 10 lines, paid from the left for two or more, without wilds. The pay table says which
// runs win a jackpot in place of a score.

constexpr int kHexaloLines = 10;
constexpr SlotTableFormat kHexaloTables{.firstScore = 2, .hasType = true, .lines = kHexaloLines};

inline namespace GAME_HEXALO {

struct CHexaloResult : ClassicScreen {
    static constexpr int kValues = ClassicScreen::kValues + 1;
    static constexpr int kGoldSeven = 0, kSilverSeven = 1;
    static constexpr int JACKPOT = 1, SMALL_JACKPOT = 2;

    // Found by ProcessGameResult.
    int jackpotMode = 0;   // 0: none
    int fullLineMask = 0;  // cells of wins over all five reels
};

}  // namespace GAME_HEXALO

void ProcessGameResult(const SlotTables& tables, int64_t bet, CHexaloResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CHexaloResult& result);
void WriteResult(const CHexaloResult& result, std::vector<int64_t>& values);
