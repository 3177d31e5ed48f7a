#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

// The popup of Pumbrix. Its one panel shows either a jackpot, by its name, or the notice of more free spins.
class CPumbrixPopup : public CJackpotGridPopup {
  public:
    CPumbrixPopup();

    void OpenJackpot(int pool, int64_t credit, OnRequestResult5 onClosed);  // Pools count from 1.
    void OpenFreespinMore(int count, Callback<> onClosed);

  private:
    void ClaimAutomatically() override;
    void ShowFace(bool isNotice);
    void CloseFreeMore();

    Callback<> mOnMoreClosed;
};
