#pragma once

#include <array>

#include "rules/classic_rules.h"

// The rules of Rondelo: 40 lines, paid from the left for three or more, with wilds. Coins may lie on reels,
// over all rows or over some. When two reels count, whatever a coin covers turns wild before the lines are
// read. In a paid spin only a reel that is wholly covered counts; in a free spin every coin covers its reel.

constexpr int kRondeloLines = 40;
constexpr SlotTableFormat kRondeloTables{.lastScore = 7, .lines = kRondeloLines};

inline namespace GAME_RONDELO {

struct CRondeloResult : ClassicScreen {
    static constexpr int kValues = 25;
    static constexpr int kWild = 0, kFreespin = 1;

    // The rows that a coin covers. Any other value covers none.
    enum ExpandMode {
        EXPAND_MODE_NONE = -1,
        EXPAND_MODE_CENTER,  // This one covers the whole reel.
        EXPAND_MODE_TOP1,
        EXPAND_MODE_TOP2,
        EXPAND_MODE_BOTTOM1,
        EXPAND_MODE_BOTTOM2,
    };

    int expandMask = 0;                // These reels carry a coin.
    std::array<int, 5> expandModes{};  // This says by reel where it lies.

    // Found by ProcessGameResult. The reels with a free-spin symbol are in `risingMask`.
    std::vector<int> swapSymbols;  // This is the screen after its cells have turned wild.
    int winReelMask = 0;           // These reels hold a winning cell.

    bool CheckReelExpand(int reel) const { return expandMask >> reel & 1; }
    int GetExpandModeForResult(int reel) const {
        return CheckReelExpand(reel) ? expandModes[size_t(reel)] : EXPAND_MODE_NONE;
    }
    bool IsCounted(int reel) const {
        return CheckReelExpand(reel) && (isFreespin || expandModes[size_t(reel)] == EXPAND_MODE_CENTER);
    }
    // Says whether enough reels count.
    bool TurnsWild() const;
};

}  // namespace GAME_RONDELO

void ReadResult(std::span<const int64_t> values, CRondeloResult& result);
void WriteResult(const CRondeloResult& result, std::vector<int64_t>& values);
void ProcessGameResult(const SlotTables& tables, int64_t bet, CRondeloResult& result);
