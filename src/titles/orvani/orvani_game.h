#pragma once

#include "slot/abrov_reel_control.h"
#include "titles/kit/slot_title_game.h"
#include "titles/orvani/orvani_title.h"

// The machine of Orvani. Its own are a wild that covers two neighbouring reels, which then stop together, and
// winning lines that are drawn over the reels.
class COrvaniGame : public CSlotTitleGame {
  public:
    COrvaniGame();
    explicit COrvaniGame(std::unique_ptr<CSlotTitleApi> api);

  protected:
    void InitReel() override;
    int FindFirstSuspenseReel() const override;
    void EnableReelTimeLimit() override;
    void ReleaseReel(int reelIndex) override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;

  private:
    int GetWildReel() const;  // the left one of the two; -1 none
    void GreetFreeSymbols(int reelIndex);
};
