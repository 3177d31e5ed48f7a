#pragma once

#include "titles/kit/classic/classic_game.h"
#include "titles/qaltimo/multipler_board.h"
#include "titles/qaltimo/qaltimo_popup.h"
#include "titles/qaltimo/qaltimo_title.h"

// The machine of Qaltimo. Its own are the shoot-out that shows what a win is multiplied by, the badges that
// carry that value on the winning cells, and its panels for wins and free spins.
class CQaltimoGame : public CClassicGame {
  public:
    CQaltimoGame();
    void SetPopupUI(CQaltimoPopup* popup);

    WinCount PlanWin(int64_t win, bool inSeries) const override;
    WinCount PlanTotal(int64_t total) const override;

  protected:
    void InitReel() override;
    void BeforeSpin() override { mBoard.SetMultiplerSpinMode(); }
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    void OpenWinPopup(WinStage stage, int64_t win) override;

    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void OpenTotalPopup(int64_t total) override;

  private:
    std::optional<size_t> FindMultipler() const;
    void ShowFinalMultipler();

    CMultiplerBoard mBoard{mSounds};
    Ref<CQaltimoPopup> mQaltimoPopup;
};
