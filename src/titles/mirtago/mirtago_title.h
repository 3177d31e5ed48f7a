#pragma once

#include "titles/kit/slot_title.h"

// The data of Mirtago.
namespace mirtago {

extern const int SND_MULTY_WIN;
extern const SlotTitleData kTitle;

}  // namespace mirtago
