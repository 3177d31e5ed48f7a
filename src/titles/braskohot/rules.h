#pragma once

#include "rules/classic_rules.h"

// The rules of Hot Brasko: 5 lines, paid from the left for two or more, without wilds. A star counts wherever
// it stands, and spoils a line that begins with it.

constexpr int kBraskoHotLines = 5;
constexpr SlotTableFormat kBraskoHotTables{.firstScore = 2, .hasType = true, .lines = kBraskoHotLines};

inline namespace GAME_BRASKOHOT {

struct CBraskoHotResult : ClassicScreen {
    static constexpr int kStar = 6, kSeven = 7;
};

}  // namespace GAME_BRASKOHOT

void ProcessGameResult(const SlotTables& tables, int64_t bet, CBraskoHotResult& result);
