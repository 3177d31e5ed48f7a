#pragma once

#include "titles/kit/slot_title.h"

// The data of Brasko.
namespace brasko {

extern const int SND_WILD_EXPAND;  // a reel's fruits turn hot
extern const SlotTitleData kTitle;

}  // namespace brasko
