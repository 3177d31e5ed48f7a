#pragma once

#include "titles/kit/slot_title.h"

// The data of Pumbrix.
namespace pumbrix {

// Symbols and, by the same numbers, the animations over them. Further ones greet what lands, and show a wild
// that stands in for another symbol.
enum Symbol {
    WILD_CARD,
    FREE,
    SWEET3,
    SWEET2,
    SWEET1,
    WILD_LANDS = 13,
    WILD_HELPS,
    FREE_LANDS,
    SWEET1_LANDS
};

extern const int SND_SWEET, SND_JACKPOT;
extern const ReelSounds SND_WILDS;  // in the order of their landing

extern const SlotTitleData kTitle;

}  // namespace pumbrix
