#pragma once

#include "titles/kit/grid_title_game.h"
#include "titles/pellomar/bg_pellomar.h"
#include "titles/pellomar/pellomar_title.h"

// The machine of Pellomar. Its free spins lock the special symbols where they land, until all nine cells are
// held; the star of the fair watches them.
class CPellomarGame : public CGridTitleGame {
  public:
    CPellomarGame();
    explicit CPellomarGame(std::unique_ptr<CSlotTitleApi> api);

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    bool CutsReelSound() const override;
    void PlayFeature() override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    bool AfterResult() override;
    void HoldCells() override;
    bool WonJackpot() const override;
    bool ShowsCharacter() const override { return true; }
    void HoldFirstCells() override { HoldCells(); }
    bool IsSeriesOver() const override;
    void ShowFreespinAward() override;
    void LeaveFreespins() override;
    void PlayTune(int music) override;

  private:
    Routine ComeOut();
    Routine GoIn();

    CBGPellomar mScenery;
    int mStars = 0;  // jackpot symbols that have landed in this spin
};
