#pragma once

#include "titles/kit/slot_title_game.h"
#include "titles/zorvel/zorvel_popup.h"
#include "titles/zorvel/zorvel_title.h"

// The machine of Zorvel. Three spin symbols win a turn of its wheel; its free spins hold every special symbol
// that lands.
class CZorvelGame : public CSlotTitleGame {
  public:
    CZorvelGame();
    explicit CZorvelGame(std::unique_ptr<CSlotTitleApi> api);
    void SetPopupUI(CZorvelPopup* popup);
    void DoSkip() override;

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void StartReels() override;
    int FindFirstSuspenseReel() const override;
    void OnSpinDone(int reelIndex) override;
    bool IsStopHeard(int reelIndex) const override;
    void PlayFeature() override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    int64_t GetFirstWin() const override;
    bool AfterResult() override;
    bool WonJackpot() const override;
    int64_t GetReportedWin() const override { return GetFirstWin(); }
    bool IsPaidOnClaim() const override { return !mIsFreespin; }
    bool IsSeriesOver() const override;
    void PlayTune(int music) override;

  private:
    bool ShowCaughtSpecials(int reelIndex);
    void GreetSymbols(int reelIndex);
    void ShowFiveKind();

    // The wheel, step by step.
    void ShowStage(bool shown);
    Routine PlayWheel();
    Routine TurnWheel();
    Routine CountPrize();

    Ref<CZorvelPopup> mZorvelPopup;
    int mWilds = 0, mSpins = 0, mSpecials = 0;  // reels that have greeted one in this spin
};
