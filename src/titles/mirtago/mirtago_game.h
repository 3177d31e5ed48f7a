#pragma once

#include "titles/kit/threereel/three_reel_game.h"
#include "titles/mirtago/mirtago_title.h"

// The machine of Mirtago. Its own are the lever and the wins with multipliers.
class CMirtagoGame : public CThreeReelGame {
  public:
    CMirtagoGame();
    void OnAutoStart(int count) override;
    void OnAutoStop() override;

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    bool WonJackpot() const override;

  private:
    Ref<Object> mLever;
    bool mIsLeverDown = false;  // It stays down while spins start by themselves.
};
