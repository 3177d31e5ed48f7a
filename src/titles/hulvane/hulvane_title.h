#pragma once

#include "titles/kit/slot_title.h"

// The data of Hulvane.
namespace hulvane {

extern const int SND_WILD, SND_DRAGON;
extern const int SND_JACKPOT_START, SND_JACKPOT_LIGHT;
extern const int SND_JACKPOT_STEP1, SND_JACKPOT_STEP2;      // music while the player picks
extern const int SND_JACKPOT_BUTTON, SND_JACKPOT_STEP_END;  // a pick, and the last one

extern const SlotTitleData kTitle;

}  // namespace hulvane
