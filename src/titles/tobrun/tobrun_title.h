#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"

// The data of Tobrun.
namespace tobrun {

extern const SlotTitleData kTitle;
extern const JackpotGridStyle kStyle;

}  // namespace tobrun
