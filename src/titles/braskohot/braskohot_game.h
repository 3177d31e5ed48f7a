#pragma once

#include "titles/braskohot/braskohot_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Hot Brasko: data and rules are all it has of its own.
class CBraskoHotGame : public CClassicGame {
  public:
    CBraskoHotGame() : CClassicGame(braskohot::kTitle) {}
};

inline namespace GAME_BRASKOHOT {
using CBraskoHotApi = CSlotTitleApi;
}  // namespace GAME_BRASKOHOT
using CBraskoHotBetting = CSlotTitleBetting;
using CBraskoHotPopup = CSlotTitlePopup;
