#pragma once

#include "titles/kit/slot_title.h"

// The data of Kesmo.
namespace kesmo {

// Symbols and, by the same numbers, the animations over them. Further ones greet what lands: a wild, and the
// free-spin symbols while there is one of them, or two; from three on they burn as when they win.
enum Symbol {
    WILD_CARD,
    FREE,
    SEVEN3,
    SEVEN2,
    SEVEN1,
    BAR3,
    BAR2,
    BAR1,
    A,
    K,
    Q,
    J,
    TEN,
    WILD_LANDS,
    FREE1,
    FREE2
};

extern const int SND_REEL, SND_SEVEN;
extern const ReelSounds SND_WILDS;  // by the reels of a spin that show one

extern const SlotTitleData kTitle;

}  // namespace kesmo
