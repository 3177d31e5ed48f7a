#pragma once

#include "titles/kit/slot_title.h"

// The data of Drimora.
namespace drimora {

extern const SlotTitleData kTitle;

}  // namespace drimora
