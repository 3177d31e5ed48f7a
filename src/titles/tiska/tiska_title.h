#pragma once

#include "titles/kit/slot_title.h"

// The data of Tiska.
namespace tiska {

// Animations besides those of the symbols: the frog lands, and it wins free spins.
enum Animation { FROG_LANDS = 9, FROG_AWARDS };

extern const int SND_HELD;
extern const SlotTitleData kTitle;

}  // namespace tiska
