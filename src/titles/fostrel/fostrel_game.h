#pragma once

#include "titles/classic/classic_game.h"
#include "titles/fostrel/fostrel_title.h"

// The machine of Fostrel: data and rules are all it has of its own.
class CFostrelGame : public CClassicGame {
  public:
    CFostrelGame() : CClassicGame(fostrel::kTitle) {}
};

using CFostrelBetting = CSlotTitleBetting;
using CFostrelPopup = CSlotTitlePopup;
