#pragma once

#include "titles/kit/slot_title.h"

// The data of Fostrel.
namespace fostrel {

extern const SlotTitleData kTitle;

}  // namespace fostrel
