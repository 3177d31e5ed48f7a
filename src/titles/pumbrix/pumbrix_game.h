#pragma once

#include "titles/kit/slot_title_game.h"
#include "titles/pumbrix/pumbrix_popup.h"
#include "titles/pumbrix/pumbrix_title.h"

// The machine of Pumbrix. Its own are reels that blur, jackpots with names, and a night of their own for free
// spins.
class CPumbrixGame : public CSlotTitleGame {
  public:
    CPumbrixGame();
    void SetPopupUI(CPumbrixPopup* popup);

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    int FindFirstSuspenseReel() const override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    bool WonJackpot() const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override;

  private:
    Ref<CPumbrixPopup> mPumbrixPopup;
    Ref<Object> mFreeBg;
    int mWilds = 0;  // reels that have greeted one in this spin
};
