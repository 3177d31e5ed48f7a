#pragma once

#include "titles/kit/slot_title.h"

// The data of Domarik.
namespace domarik {

extern const int SND_WILD, SND_SUPER_SEVEN;  // a reel stops with one
extern const SlotTitleData kTitle;

}  // namespace domarik
