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
    void PlayFeature() override;
    bool WonJackpot() const override;

  private:
    void PlayLever(const char* state);

    Ref<Object> mLever;
    bool mIsLeverDown = false;  // while spins start by themselves
};

using CMirtagoBetting = CSlotTitleBetting;
using CMirtagoPopup = CSlotTitlePopup;
