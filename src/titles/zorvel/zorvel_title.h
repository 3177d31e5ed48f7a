#pragma once

#include "titles/kit/slot_title.h"

// The data of Zorvel.
namespace zorvel {

// Symbols and, by the same numbers, the animations over them. Further ones greet what lands, and show what
// else a wild or a special may be.
enum Symbol {
    FLAG,
    WILD_CARD,
    SPIN,
    SPECIAL_LANDS = 10,
    WILD_LANDS,
    WILD_HELPS,
    HELD_WINS,
    HELD_LANDS,
    SPIN_LANDS
};

extern const int SND_HELD, SND_FIVE_KIND;
extern const int SND_WHEEL_BONUS, SND_WHEEL_BGM, SND_WHEEL_GO, SND_WHEEL_WIN;
extern const ReelSounds SND_SPINS, SND_WILDS;  // in the order of their landing

extern const SlotTitleData kTitle;

}  // namespace zorvel
