#pragma once

#include "titles/kit/slot_title.h"

// The data of Orvani.
namespace orvani {

// Symbols and, by the same numbers, the animations over them. One more shows a wild that covers two reels.
enum Symbol { WILD_CARD, FREE, T, H, C, B, P, A, K, Q, J, TEN, WILD_PAIR };

extern const int SND_BIGWILD;
extern const SlotTitleData kTitle;

}  // namespace orvani
