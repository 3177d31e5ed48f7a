#pragma once

#include "titles/kit/slot_title.h"

// The data of Ulmara.
namespace ulmara {

constexpr int kSymbolCount = 10;

extern const std::array<int, 5> SND_HIGH;  // by reel, when one of the best symbols wins there

// Of the repeats.
extern const int SND_REPEAT_MUSIC, SND_WHEEL_MUSIC, SND_WHEEL_START, SND_REPEAT, SND_GO, SND_STEP,
    SND_STOP_WIN, SND_STOP_LOSE, SND_FINISH, SND_LONGER;

extern const SlotTitleData kTitle;

}  // namespace ulmara
