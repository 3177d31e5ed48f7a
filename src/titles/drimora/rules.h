#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "rules/slot_tables.h"
#include "rules/sticky_rules.h"

// The rules of Drimora. It has no lines: five or more of a symbol pay wherever they stand. A screen full of
// one symbol is the jackpot of that symbol's type. Its free spins are re-spins that hold one symbol.

constexpr SlotTableFormat kDrimoraTables{
    .firstScore = 5, .lastScore = 15, .lines = kStickyLines, .hasPaylines = false};

// The grand, the major and the minor jackpot, in total bets.
inline constexpr std::array<int, 3> kDrimoraJackpots = {500, 100, 50};

inline namespace GAME_DRIMORA {

struct CDrimoraResult : StickyScreen {
    static constexpr int kValues = 22;
    static constexpr int kSymbols = 7;
    static constexpr int JACKPOT_GRAND = 1, JACKPOT_MAJOR = 2, JACKPOT_MINOR = 3;

    int freespinSymbolIndex = -1;  // what the held cells show
    int jackpotMode = 0;           // found by ProcessGameResult; 0: none

    bool CheckJackpot() const { return jackpotMode != 0; }
};

}  // namespace GAME_DRIMORA

void ReadResult(std::span<const int64_t> values, CDrimoraResult& result);
void WriteResult(const CDrimoraResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CDrimoraResult& result);
