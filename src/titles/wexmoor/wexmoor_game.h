#pragma once

#include "titles/kit/classic/classic_game.h"
#include "titles/wexmoor/pay_board.h"
#include "titles/wexmoor/wexmoor_title.h"

// The machine of Wexmoor. Its own are the pay table beside the reels, on which wins light up, and wins that
// are shown one after the other.
class CWexmoorFGame : public CClassicGame {
  public:
    CWexmoorFGame();

    void OnAutoStart(int count) override;

  protected:
    void OnTablesReady() override { mPayBoard.Init(GetPanel()); }
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    void ShowLine(int win) override;
    bool WonJackpot() const override;

  private:
    CPayBoard mPayBoard;
    int mWildReels = 0;  // so far in this spin
};
