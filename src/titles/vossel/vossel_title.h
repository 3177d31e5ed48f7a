#pragma once

#include "titles/kit/slot_title.h"

// The data of Vossel.
namespace vossel {

extern const int SND_JP_WIN;
extern const ReelSounds SND_INSTRUMENTS;  // in the order of their landing
extern const SlotTitleData kTitle;

}  // namespace vossel
