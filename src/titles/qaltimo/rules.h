#pragma once

#include "rules/classic_rules.h"

// The rules of Qaltimo: 20 lines, paid from the left for two or more, with wilds. Two free-spin symbols
// anywhere are shown like a win, and three award twelve free spins. The server may multiply a screen's wins,
// which is only shown here.

constexpr int kQaltimoLines = 20;
constexpr SlotTableFormat kQaltimoTables{.firstScore = 2, .lines = kQaltimoLines};

inline namespace GAME_QALTIMO {

struct CQaltimoResult : ClassicScreen {
    static constexpr int kValues = 20;
    static constexpr int kWild = 11, kFreespin = 12;
    static constexpr int kFreeGames = 12;  // Each award gives so many.

    int multipler = 1;         // The credit holds it already.
    bool multiplerOn = false;  // The machine shows how it is chosen.

    // Found by ProcessGameResult. The reels with a free-spin symbol are in `risingMask`.
    int wildMask = 0;  // These reels show a wild.
};

}  // namespace GAME_QALTIMO

void ReadResult(std::span<const int64_t> values, CQaltimoResult& result);
void WriteResult(const CQaltimoResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CQaltimoResult& result);
