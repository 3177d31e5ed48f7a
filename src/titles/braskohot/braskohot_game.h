#pragma once

#include "titles/braskohot/braskohot_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Hot Brasko: data and rules are all it has of its own.
class CBraskoHotGame : public CClassicGame {
  public:
    CBraskoHotGame() : CClassicGame(braskohot::kTitle) {}
};

using CBraskoHotApi = CSlotTitleApi;
using CBraskoHotBetting = CSlotTitleBetting;
using CBraskoHotPopup = CSlotTitlePopup;
