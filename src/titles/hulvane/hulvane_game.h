#pragma once

#include <array>

#include "titles/hulvane/hulvane_api.h"
#include "titles/hulvane/hulvane_popup.h"
#include "titles/hulvane/hulvane_title.h"
#include "titles/kit/slot_title_game.h"

// The machine of Hulvane. Wilds wake dragons, which feed a gauge; full, it wins one of four jackpots, and the
// player finds out which behind its lanterns.
class CHulvaneGame : public CSlotTitleGame {
  public:
    CHulvaneGame();
    void SetPopupUI(CHulvanePopup* popup);

  protected:
    void InitReel() override;
    void StartReels() override;
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    void ShowFreespinAward() override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    bool WonJackpot() const override;
    bool FadesTotalMusicOnClaim() const override { return false; }

  private:
    Routine WakeDragons();
    Routine PlayJackpot();
    void OnJackpotSelectDone();
    void ShowDragons();
    void UpdateJackpotStep(int gageValue);

    Ref<CHulvanePopup> mHulvanePopup;
    std::array<Ref<Object>, 9> mDragons;  // over the cells of the three reels in the middle, row by row
    Ref<Object> mJackpotGet, mJackpotStep, mJackpotOn, mBigLight;
    int mCurrentJackpotStep = 0;
};
