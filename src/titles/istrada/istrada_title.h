#pragma once

#include "titles/kit/expanding/expanding_game.h"

// The data of Istrada.
namespace istrada {

// Symbols and, by the same numbers, the animations over them and the pages of the book.
enum Symbol { BOOK, PYRAMID, MUMMY, CAT, BEETLE, A, K, Q, J, TEN };

extern const int SND_PAGE, SND_LAST_PAGE;
int FindLineSound(int symbol, int cells);

extern const SlotTitleData kTitle;
extern const ExpandingStyle kExpanding;

}  // namespace istrada
