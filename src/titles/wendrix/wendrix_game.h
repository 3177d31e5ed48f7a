#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"
#include "titles/wendrix/wendrix_title.h"

// The machine of Wendrix. A cat announces its free spins and runs from the water in each of them; every
// winning symbol has a sound of its own.
class CWendrixGame : public CJackpotGridGame {
  public:
    CWendrixGame();

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    bool CutsReelSound() const override;
    void PresentResult() override;
    void ShowLine(int win) override;
    CellAni GetWinAni(int cell) const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void ShowFreespinAward() override;
    void EnterFreespins(bool more) override;

  private:
    float FindLineTime(int symbol) const;
    Routine Announce();
    void ShowWater(bool visible);

    Ref<Object> mFreeStart, mFreePlay;  // the cat
    Ref<Object> mPipe;
    bool mCatLeftToRight = true;
};

class CWendrixPopup : public CJackpotGridPopup {
  public:
    CWendrixPopup()
        : CJackpotGridPopup({.share = ShareToggle::Reset,
                             .sounds = JackpotSounds::None,
                             .claim = "ButtonClame",
                             .close = "ButtonX",
                             .count = "",
                             .headline = "{0}jackpot",
                             .mostSymbols = 8,
                             .start = "10Free/ButtonStart",
                             .freespins = "PanelFreespin",
                             .more = "PanelMoregames"}) {}

  protected:
    void ShowFreespinCount(Object* panel, bool more, int count) override;
};
