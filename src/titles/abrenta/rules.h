#pragma once

#include <cstdint>
#include <vector>

#include "rules/line_run.h"
#include "rules/slot_screen.h"
#include "rules/slot_tables.h"

// The rules of Abrenta: 20 lines, paid from the left for three or more equal symbols with wilds standing in,
// and from the right for the special symbol, whose cells then grow within their reel.

constexpr int kAbrentaLines = 20;
constexpr SlotTableFormat kAbrentaTables{.firstScore = 3, .hasType = true, .lines = kAbrentaLines};

inline namespace GAME_ABRENTA {

using CAbrentaWinInfo = LineWin;

}  // namespace GAME_ABRENTA

// Where a special symbol grows, and which part of the grown picture its cell is.
struct CAbrentaSpecialInfo {
    enum Place {
        CT_TOP1 = 0,    // the top of a reel that is special from top to bottom
        CT_TOP2 = 1,    // the upper one of two
        CT_TOP3 = 2,    // one that stands alone
        CT_MIDDLE = 3,  // below a top
        CT_BOTTOM = 4,  // the bottom of a full reel
    };
    int screenIndex = 0;
    int symbolType = CT_TOP1;
};

inline namespace GAME_ABRENTA {

struct CAbrentaResult : SlotScreen {
    // Found by ProcessGameResult.
    std::vector<CAbrentaWinInfo> listWin;
    std::vector<CAbrentaSpecialInfo> specialList;
    int paylineMask = 0;  // cells of all wins
    int wildMask = 0;     // reels that grow whole
    int specialMask = 0;  // cells under a grown picture
    int freespinSymbolCount = 0;
    int onSReel = 0;  // 0: no suspense; else 1, 2 or 3: it begins after that many reels and one

    // Three free-spin symbols, and free spins behind them in the answer.
    bool IsFreespinWin() const { return freespinSymbolCount >= 3 && freeGameCount >= 1; }
};

}  // namespace GAME_ABRENTA

// `bet` is the bet per line.
void ProcessGameResult(const SlotTables& tables, int64_t bet, CAbrentaResult& result);
