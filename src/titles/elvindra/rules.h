#pragma once

#include "rules/expanding_rules.h"

// The rules of Elvindra: those of its family on 20 lines. An extra bet, as large as one line's, makes the
// ring a second wild, which wins free spins and stands for the bonus symbol too.

constexpr int kElvindraLines = 20, kExtraBetLines = 1;
constexpr SlotTableFormat kElvindraTables{
    .firstScore = 2, .hasType = true, .lines = kElvindraLines, .extraNames = true};

inline namespace GAME {
using CElvindraBet = CCommonBet;  // Its `name2` is shown while the extra bet is on.
}  // namespace GAME
constexpr ExpandingRule kElvindraRule{.wildsPayAlone = false, .freespinSymbolsPay = false};

inline namespace GAME_ELVINDRA {
struct CElvindraResult : CExpandingResult {};
}  // namespace GAME_ELVINDRA

void ProcessGameResult(const SlotTables& tables, int64_t bet, CElvindraResult& result);
