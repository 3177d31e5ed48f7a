#pragma once

#include "titles/kit/slot_title.h"

// The data of Wexmoor.
namespace wexmoor {

extern const ReelSounds SND_WILDS;  // in the order of their reels
extern const SlotTitleData kTitle;

}  // namespace wexmoor
