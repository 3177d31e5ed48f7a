#pragma once

#include "titles/kit/slot_title.h"

// The data of Qaltimo.
namespace qaltimo {

extern const int SND_WILD_ON, SND_WILD_WIN;
extern const int SND_MULTIPLER_ON, SND_MULTIPLER_SHOOT, SND_MULTIPLER_LAST_SHOOT, SND_MULTIPLER_SELECTED;
extern const SlotTitleData kTitle;

// The values that a win can be multiplied by. The badges of all but the first follow the symbols' animations.
inline constexpr std::array kMultiplers = {1, 2, 3, 5, 10};
inline constexpr int kFirstBadge = 13;

}  // namespace qaltimo
