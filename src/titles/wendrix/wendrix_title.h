#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"

// The data of Wendrix.
namespace wendrix {

// Symbols and, by the same numbers, the animations over them.
enum Symbol { JACKPOT, FREE, FISH, TIN3, TIN2, TIN1, MOUSE, FOOD, TOY };

extern const std::array<int, 9> SND_WINS;  // by the symbol that wins; 0 none
extern const int SND_START;

extern const SlotTitleData kTitle;
extern const JackpotGridStyle kStyle;

}  // namespace wendrix
