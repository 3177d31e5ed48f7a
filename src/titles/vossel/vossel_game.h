#pragma once

#include "titles/kit/classic/classic_game.h"
#include "titles/vossel/vossel_api.h"
#include "titles/vossel/vossel_popup.h"
#include "titles/vossel/vossel_title.h"

// The machine of Vossel. Its instruments add up to jackpots. The player chooses his free spins, and each of
// them is a spin of its own for the server.
class CVosselGame : public CClassicGame {
  public:
    CVosselGame();
    void SetPopupUI(CVosselPopup* popup);

  protected:
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    bool WonJackpot() const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;

    bool IsNextInHand() const override { return false; }
    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;
    void OpenTotalPopup(int64_t total) override;
    void LeaveFreespins() override;

  private:
    void ChooseFreespins(int gameCount);

    CVosselApi& mVosselApi;
    Ref<CVosselPopup> mVosselPopup;
    int mInstruments = 0;  // reels that have greeted one in this spin
};

using CVosselBetting = CSlotTitleBetting;
