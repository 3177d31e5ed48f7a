#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"

// The data of Yelbrin.
namespace yelbrin {

extern const SlotTitleData kTitle;
extern const JackpotGridStyle kStyle;

}  // namespace yelbrin
