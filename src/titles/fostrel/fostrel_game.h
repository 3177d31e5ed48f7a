#pragma once

#include "titles/fostrel/fostrel_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Fostrel: data and rules are all it has of its own.
class CFostrelGame : public CClassicGame {
  public:
    CFostrelGame() : CClassicGame(fostrel::kTitle) {}
};

inline namespace GAME_FOSTREL {
using CFostrelApi = CSlotTitleApi;
}  // namespace GAME_FOSTREL
using CFostrelBetting = CSlotTitleBetting;
using CFostrelPopup = CSlotTitlePopup;
