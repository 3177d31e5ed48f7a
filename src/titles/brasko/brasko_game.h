#pragma once

#include "titles/brasko/brasko_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Brasko. Its own is the fire: before the wins are shown, fruits turn hot, reel by reel.
class CBraskoGame : public CClassicGame {
  public:
    CBraskoGame();

  protected:
    void PlayFeature() override;
    CellAni GetWinAni(int cell) const override;

  private:
    Routine SetOnFire();
    bool SetReelOnFire(int reelIndex);  // false when nothing there turns hot
};
