#pragma once

#include "slot/reel_control.h"
#include "titles/kesmo/kesmo_title.h"
#include "titles/kit/slot_title_game.h"

// The machine of Kesmo. Its own are the symbols that are greeted as they land, a ready line for each winning
// one, fireworks over the boulevard for big wins, and jackpots.
class CKesmoGame : public CSlotTitleGame {
  public:
    CKesmoGame();
    explicit CKesmoGame(std::unique_ptr<CSlotTitleApi> api);

  protected:
    void InitReel() override;
    void BeforeSpin() override;
    int FindFirstSuspenseReel() const override;
    void ReleaseReel(int reelIndex) override;
    void OnSpinDone(int reelIndex) override;
    void PresentResult() override;
    void ShowBigWin(bool on) override;
    bool WonJackpot() const override;
    void OpenFreespinPopup(bool more) override;

  private:
    void GreetFreeSymbols(int reelIndex);

    Ref<Object> mBigwin;     // behind the machine
    int mFreeAnimation = 0;  // of the free-spin symbols that have landed in this spin
    int mWildReels = 0;      // that have shown a wild in this spin
};
