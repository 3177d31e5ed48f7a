#pragma once

#include "titles/domarik/domarik_title.h"
#include "titles/kit/classic/classic_game.h"

// The machine of Domarik, which has the rules of Wexmoor. Its own are the symbols that sound when they land.
class CDomarikGame : public CClassicGame {
  public:
    CDomarikGame();

  protected:
    void BeforeSpin() override { mFreeSymbolIndex = 0; }
    void OnSpinDone(int reelIndex) override;
    bool WonJackpot() const override;

  private:
    void GreetSymbols(int reelIndex);

    int mFreeSymbolIndex = 0;  // reels with a free-spin symbol so far in this spin
};
