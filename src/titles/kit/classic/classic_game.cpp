/*
 * Runs the spin of a fruit title on top of CSlotTitleGame, where PresentResult shows the wins and
 * sets the flag and clock by which HoldsNextSpin delays the next spin.
 */
#include "titles/kit/classic/classic_game.h"

#include "slot/reel_control.h"

// Without an api of its own, a title gets a plain CSlotTitleApi made from its data.
CClassicGame::CClassicGame(const SlotTitleData& title, std::unique_ptr<CSlotTitleApi> api)
    : CSlotTitleGame(title, api ? std::move(api) : std::make_unique<CSlotTitleApi>(title)) {}

void CClassicGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>([this](CSymbolObject& cell, int) {
        cell.SetTotalSymbolCount(mTitle.animations.dimmedForm);  // what follows are the dimmed ones
        cell.SetRandomFrame();
    });
}

int CClassicGame::FindFirstSuspenseReel() const {
    return GetResult<ClassicScreen>().firstSuspenseReel;
}

void CClassicGame::OnSpinDone(int reelIndex) {
    // The shift binds before the &: a mask of 5 greets the stops of reels 0 and 2.
    if (GetResult<ClassicScreen>().risingMask >> reelIndex & 1) PlayGreeting();
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void CClassicGame::PresentResult() {
    const auto& result = GetResult<ClassicScreen>();
    AnimateWins(result.paylineMask, 0);
    RotateWins(result.listWin);
    mWinShown = !result.listWin.empty();
    mWinTime.Catch();
}

bool CClassicGame::HoldsNextSpin() const {
    // Neither an observer nor a result without wins holds the next spin.
    return mWinShown && !IsObserver() && mWinTime.GetSecond() < mTitle.winShowTime;
}
