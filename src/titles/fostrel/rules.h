#pragma once

#include "rules/classic_rules.h"

// The rules of Fostrel: 10 lines, paid for three or more neighbours wherever they begin, without wilds. Bells
// count wherever they stand, and never on a line.

constexpr int kFostrelLines = 10;
constexpr SlotTableFormat kFostrelTables{.hasType = true, .lines = kFostrelLines};

inline namespace GAME_FOSTREL {

struct CFostrelResult : ClassicScreen {
    static constexpr int kSeven = 0;
};

}  // namespace GAME_FOSTREL

void ProcessGameResult(const SlotTables& tables, int64_t bet, CFostrelResult& result);
