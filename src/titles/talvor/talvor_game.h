#pragma once

#include "titles/kit/threereel/three_reel_game.h"
#include "titles/talvor/talvor_title.h"
#include "titles/talvor/talvor_wheel.h"

// The machine of Talvor. Its own are the prize wheel, which turns after each win, and a board with a lamp for
// each prize.
class CTalvorGame : public CThreeReelGame {
  public:
    CTalvorGame();

  protected:
    void InitReel() override;
    void PlayAutoSpinSound() override;
    void BeforeSpin() override;
    void OnSpinDone(int reelIndex) override;
    void PlayFeature() override;
    void PresentResult() override;
    bool WonJackpot() const override;

  private:
    Routine TurnWheel();
    void LightLamp(int lamp);  // -1 none

    struct Lamp {
        Ref<Object> dark, lit;
    };
    std::vector<Lamp> mLamps;
    Ref<Object> mTitleSign, mFrame;
    CTalvorWheel mWheel;
    int mTalvors = 0, mSevens = 0;  // that have sounded in this spin
};
