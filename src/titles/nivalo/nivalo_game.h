#pragma once

#include "titles/kit/sticky/sticky_game.h"
#include "titles/nivalo/nivalo_popup.h"
#include "titles/nivalo/nivalo_title.h"

// The machine of Nivalo. It draws no lines: the winning cells move and the others are dimmed. Free spins hold
// every scatter that lands, and all its popups are its own.
class CNivaloGame : public CStickyGame {
  public:
    CNivaloGame();
    void SetPopupUI(CNivaloPopup* popup);

  protected:
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override { HoldFor(kPause); }
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    bool WonJackpot() const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void OpenFreespinPopup(bool more) override;
    bool IsSeriesOver() const override;
    void OpenTotalPopup(int64_t total) override;

  private:
    void GreetScatters(int reelIndex);

    Ref<CNivaloPopup> mOwnPopup;
};
