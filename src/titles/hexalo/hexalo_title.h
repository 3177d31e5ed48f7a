#pragma once

#include "titles/kit/slot_title.h"

// The data of Hexalo.
namespace hexalo {

extern const SlotTitleData kTitle;

}  // namespace hexalo
