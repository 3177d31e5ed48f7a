#pragma once

#include "titles/kit/expanding/expanding_game.h"

// The data of Elvindra.
namespace elvindra {

// Symbols and, by the same numbers, the animations over them. Further ones are for a wild that wins free
// spins, and for a wild and a ring that land.
enum Symbol {
    WILD_CARD,
    WIZARD,
    UNICORN,
    OWL,
    TOADSTOOL,
    A,
    K,
    Q,
    J,
    TEN,
    RING,
    WILD_AWARD,
    WILD_LANDS,
    RING_LANDS
};

extern const int SND_SPIN, SND_SMALL_WIN, SND_WIN, SND_BONUS_WIN, SND_ORB, SND_BONUS_SYMBOL;
extern const std::array<int, 4> SND_REELS;          // while the reels run, by chance
extern const std::array<int, 3> SND_SPECIAL_REELS;  // now and then in their place

extern const SlotTitleData kTitle;
extern const ExpandingStyle kExpanding;

}  // namespace elvindra
