#pragma once

#include "titles/kit/slot_title.h"

// The data of Pellomar.
namespace pellomar {

// Symbols and, by the same numbers, the animations over them; the last one locks a cell.
enum Symbol { GOLD_STAR, STAR, FREE, LOCK = 10 };

extern const int SND_SPECIAL, SND_JACKPOT, SND_LOCK, SND_PELLOMAR;
extern const ReelSounds SND_STARS;  // of the jackpot symbols, in the order of their landing

extern const SlotTitleData kTitle;

}  // namespace pellomar
