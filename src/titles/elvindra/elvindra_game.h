#pragma once

#include "titles/elvindra/elvindra_api.h"
#include "titles/elvindra/elvindra_betting.h"
#include "titles/elvindra/elvindra_popup.h"
#include "titles/elvindra/elvindra_title.h"
#include "titles/kit/expanding/expanding_game.h"

// The machine of Elvindra. Its own are the ring, which counts with an extra bet, symbols that are greeted as
// they land, and spins that run longer now and then.
class CElvindraGame : public CExpandingGame {
  public:
    CElvindraGame();
    explicit CElvindraGame(std::unique_ptr<CElvindraApi> api);

    void SetPopupUI(CElvindrasPopup* popup);
    void OnExtraBetChanged(bool isExtrabetOn);

  protected:
    void InitReel() override;
    void StartReels() override;
    void OnSpinDone(int reelIndex) override;
    void ShowAllFinalSymbol() override;
    void PlayWin(int64_t win, int cells, bool isBonus) override;
    void SkipBonusLines() override;
    void ShowFreespinAward() override;
    void OpenTotalPopup(int64_t total) override;

  private:
    void PlaySpinSounds();
    void ShowExtraBet();

    CElvindraApi& mExtraApi;
    Ref<CElvindrasPopup> mOrbPopup;
    int mSpinCount1 = 0;  // since the last long spin
    int mSpinCount2 = 0;  // since the last special sound
    int mLastSpinSound = 0;
};
