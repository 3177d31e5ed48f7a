#pragma once

#include "titles/kit/slot_title.h"

// The data of Rondelo.
namespace rondelo {

extern const ReelSounds SND_COINS;  // These go with ever greater wins.
extern const int SND_FREESPIN_TRANSFORM, SND_FREESPIN_COUNT;
extern const int SND_TRANSFORM, SND_TRANSFORM_BIGWIN, SND_TRANSFORM_GET, SND_TRANSFORMBG_SCALE;
extern const SlotTitleData kTitle;

// These pictures of a cell follow those of the symbols.
enum Frame { FRAME_EXPANDED_FREESPIN = 13, FRAME_BLANK };
// These animations follow those of the symbols.
enum Animation { ANI_EXPANDED_FREESPIN = 13, ANI_BIG_WILD, ANI_COIN_EXPAND };

}  // namespace rondelo
