#pragma once

#include "titles/kit/slot_title.h"

// The data of Abrenta.
namespace abrenta {

// Symbols and, by the same numbers, the animations over them. Two more animations show grown symbols.
enum Symbol { J, Q, K, A, DU, SN, CR, GO, GRELLIK, FREE, WILD_CARD, GROWN_THREE, GROWN_TWO };

extern const int SND_EXPAND, SND_EXPAND_BIGWIN;
extern const SlotTitleData kTitle;

}  // namespace abrenta
