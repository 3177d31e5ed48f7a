#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

// The popups of Pumbrix: each of its five jackpots has a name.
class CPumbrixPopup : public CJackpotGridPopup {
  public:
    CPumbrixPopup()
        : CJackpotGridPopup({.share = ShareToggle::Reset,
                             .sounds = JackpotSounds::ClaimAndShare,
                             .panel = "PanelPopup",
                             .more = "PanelMoregames",
                             .moreTime = 3}) {}

    // `pool` from 1, `points` that won it.
    void OpenJackpot(int pool, int points, int64_t credit, OnRequestResult5 onClosed);
};
