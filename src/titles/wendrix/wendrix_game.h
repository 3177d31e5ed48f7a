#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"
#include "titles/wendrix/wendrix_title.h"

// The machine of Wendrix. A cat announces its free spins and runs past in each of them; every winning symbol
// has a sound of its own.
class CWendrixGame : public CJackpotGridGame {
  public:
    CWendrixGame();

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void PresentResult() override;
    void ShowLine(int win) override;
    CellAni GetWinAni(int cell) const override;
    void OpenWinPopup(WinStage stage, int64_t win) override;
    void ShowFreespinAward() override;
    void EnterFreespins(bool more) override;

  private:
    Routine Announce();

    Ref<Object> mFreeStart, mFreePlay;  // the cat
    bool mCatLeftToRight = true;
};

using CWendrixBetting = CSlotTitleBetting;

class CWendrixPopup : public CJackpotGridPopup {
  public:
    CWendrixPopup()
        : CJackpotGridPopup({.share = ShareToggle::Reset,
                             .sounds = JackpotSounds::None,
                             .claim = "ButtonClame",
                             .close = "ButtonX",
                             .freespins = "PanelFreespin",
                             .more = "PanelMoregames"}) {}
};
