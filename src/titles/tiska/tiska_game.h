#pragma once

#include "titles/kit/sticky/sticky_game.h"
#include "titles/tiska/tiska_title.h"

// The machine of Tiska. Every frog that lands is greeted, and free spins hold it where it sits; the winning
// lines are drawn over the reels.
class CTiskaGame : public CStickyGame {
  public:
    CTiskaGame();

  protected:
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    bool WonJackpot() const override;
    void HoldFirstCells() override;
    void HoldCells() override { MarkHeldCells(mSpinResult->newFreespinMask); }
    bool IsSeriesOver() const override;

  private:
    void GreetFrogs(int reelIndex);
};
