#pragma once

#include <memory>

#include "foundation/asset_info.h"
#include "slot/reel_control.h"

// The reels of the small games: one row wins, and the reels run on until the server has answered.
struct EventReelStyle {
    int cells;  // on the belt: the machine's "Mask/sym{reel}{cell}", counted from 1
    float cellHeight;
    float speed;
};

std::unique_ptr<CReelControl> MakeEventReel(const Object* machine, int reelIndex, const EventReelStyle& style,
                                            const SymbolSprites& symbols, int symbolCount,
                                            Callback<int> onStopped);

// The symbol in the middle row, others above and below it.
void SetEventResult(CReelControl& reel, int symbol, int symbolCount);
