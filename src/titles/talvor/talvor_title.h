#pragma once

#include "titles/kit/slot_title.h"

// The data of Talvor.
namespace talvor {

extern const int SND_WHEEL, SND_WHEEL_STOP, SND_JACKPOT;
extern const ReelSounds SND_TALVORS, SND_SEVENS;  // in the order of their landing

extern const SlotTitleData kTitle;

}  // namespace talvor
