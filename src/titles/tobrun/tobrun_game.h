/*
 * Declares a grid machine and its popup, which keep to their bases and add little more than
 * settings.
 */
#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"
#include "titles/tobrun/tobrun_title.h"

// The machine of Tobrun: bears in the wood.
class CTobrunGame : public CJackpotGridGame {
  public:
    CTobrunGame();

  protected:
    void InitReel() override;
};

// Register names this class as a type, so its settings are fixed in a constructor without
// arguments.
class CTobrunPopup : public CJackpotGridPopup {
  public:
    CTobrunPopup()
        : CJackpotGridPopup({.share = ShareToggle::Kept,
                             .sounds = JackpotSounds::None,
                             .count = "",
                             .headline = "Image{0}"}) {}
};
