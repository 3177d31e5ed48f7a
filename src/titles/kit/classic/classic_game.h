#pragma once

#include "rules/classic_rules.h"
#include "titles/kit/slot_title_game.h"

// The machine of the fruit titles. They differ in their data and rules, and in few steps: a tone that rises
// from reel to reel with what they look out for, then the winning cells and lines.
class CClassicGame : public CSlotTitleGame {
  public:
    explicit CClassicGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api = nullptr);

  protected:
    void InitReel() override;
    int FindFirstSuspenseReel() const override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    bool HoldsNextSpin() const override;

  private:
    bool mWinShown = false;  // the latest result has wins
    CMyTime mWinTime;        // since they were first shown
};
