#pragma once

#include "titles/kit/expanding/expanding_game.h"

// The data of Kelvarn.
namespace kelvarn {

// Symbols and, by the same numbers, the animations over them. Further ones are for a symbol that wins free
// spins and for a block that breaks.
enum Symbol { SUN, PANTHER, IDOL, SERPENT, EAGLE, A, K, Q, J, TEN, AWARD, BREAK };

extern const int SND_SHAKE, SND_FALL, SND_LIGHT;
extern const int SND_WIN, SND_LONG_WIN;  // the second for more than three cells
extern const int SND_BREAK, SND_BONUS_SYMBOL, SND_POPUP_MUSIC;

extern const SlotTitleData kTitle;
extern const ExpandingStyle kExpanding;

}  // namespace kelvarn
