#pragma once

#include "titles/kit/slot_title.h"

// The data of Carvello.
namespace carvello {

extern const int SND_CARVELLO;  // This greets the masks.
extern const SlotTitleData kTitle;

}  // namespace carvello
