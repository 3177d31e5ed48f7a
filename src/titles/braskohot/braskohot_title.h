#pragma once

#include "titles/kit/slot_title.h"

// The data of Hot Brasko.
namespace braskohot {

extern const SlotTitleData kTitle;

}  // namespace braskohot
