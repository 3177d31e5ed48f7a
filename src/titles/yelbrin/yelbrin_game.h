#pragma once

#include "titles/kit/jackpotgrid/jackpot_grid_game.h"
#include "titles/yelbrin/yelbrin_title.h"

// The machine of Yelbrin. The meadow behind it glows in free spins and during a big win.
class CYelbrinGame : public CJackpotGridGame {
  public:
    CYelbrinGame();

  protected:
    void InitReel() override;
    CellAni GetWinAni(int cell) const override;
    void ShowBigWin(bool on) override;
    void OnBigwinClosed(bool share, int64_t credit) override;
    void EnterFreespins(bool more) override;
    void LeaveFreespins() override;

  private:
    Ref<Object> mFreeBg, mBigwinBg;
};

class CYelbrinPopup : public CJackpotGridPopup {
  public:
    CYelbrinPopup()
        : CJackpotGridPopup({.share = ShareToggle::Reset,
                             .sounds = JackpotSounds::None,
                             .credit = "TextWin",
                             .more = "PanelFreespin"}) {}

  protected:
    void OnJackpotOpened() override;
};
