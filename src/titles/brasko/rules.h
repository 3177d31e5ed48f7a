#pragma once

#include "rules/classic_rules.h"

// The rules of Brasko: 5 lines, paid from the left for three or more. Each fruit has a hot form, which is
// wild. Where one stands on the screen, it sets all plain fruits of its kind on fire, and the lines are paid
// on what then stands there.

constexpr int kBraskoLines = 5;
constexpr int kBraskoFruits = 7;  // the hot forms come first in the symbol table, then the plain ones
constexpr SlotTableFormat kBraskoTables{
    .partner = SymbolPartner::WildForm, .furtherValues = 1, .lines = kBraskoLines};

inline namespace GAME_BRASKO {

struct CBraskoResult : ClassicScreen {
    static constexpr int kValues = ClassicScreen::kValues + 15;
    std::vector<int> swapSymbols;  // the screen that is paid

    // Found by ProcessGameResult.
    int wildOnMask = 0;  // cells whose plain fruit turns hot

    static bool IsHot(int symbol) { return symbol < kBraskoFruits; }
};

}  // namespace GAME_BRASKO

void ProcessGameResult(const SlotTables& tables, int64_t bet, CBraskoResult& result);

// One record of a spin answer.
void ReadResult(std::span<const int64_t> values, CBraskoResult& result);
void WriteResult(const CBraskoResult& result, std::vector<int64_t>& values);
