#pragma once

#include "titles/hexalo/hexalo_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Hexalo. Its own are the two jackpots, and sevens that shine brighter in a full line.
class CHexaloGame : public CClassicGame {
  public:
    CHexaloGame();

  protected:
    CellAni GetWinAni(int cell) const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    bool WonJackpot() const override;
};
