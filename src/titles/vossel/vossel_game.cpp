/*
 * Adds to the shared points game what Vossel does differently: instruments that sound and play,
 * and win popups of its own. PlayFeature, PresentResult and GetWinAni read the jackpot mode or
 * symbols from the same spin result. Without a popup the two open methods fall back on the base
 * class.
 */
#include "titles/vossel/vossel_game.h"

#include "titles/kit/register_slot.h"

using namespace vossel;

namespace {

constexpr float kJackpotTime = 2.74f;

}  // namespace

void CVosselGame::SetPopupUI(CVosselPopup* popup) {
    CPointsGame::SetPopupUI(popup);
    mVosselPopup = popup;
}

void CVosselGame::BeforeSpin() {
    CPointsGame::BeforeSpin();
    // Each spin starts again with the first clip; PlayJackpotSymbolSound moves the index on.
    mJackpotSndIndex = 0;
}

void CVosselGame::PlayJackpotSymbolSound() {
    mJackpotSndIndex = mSounds.PlayNext(SND_INSTRUMENTS, mJackpotSndIndex);
}

// The result

void CVosselGame::PlayFeature() {
    if (Result().jackpotMode == 0) return;
    StopBGM();
    mSounds.PlayEffect(SND_JP_WIN);
    for (int symbol = PointsScreen::kFirstJackpotSymbol; symbol <= PointsScreen::kLastJackpotSymbol; symbol++)
        AnimateSymbols(symbol, "win");
    HoldFor(kJackpotTime);
}

void CVosselGame::PresentResult() {
    ShowAllFinalSymbol();
    CPointsGame::PresentResult();
}

CSlotTitleScreen::CellAni CVosselGame::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    if (!PointsScreen::HasJackpotPicture(symbol)) return CPointsGame::GetWinAni(cell);
    // Instruments can be part of a win without a jackpot and then play the quieter "onani" clip's
    // name instead of "win".
    return {symbol, Result().jackpotMode != 0 ? "win" : "onani"};
}

// Its own popups

void CVosselGame::OpenWinPopup(WinStage stage, int64_t win) {
    if (!mVosselPopup) return CPointsGame::OpenWinPopup(stage, win);
    Callback<> onClosed{this, [this, win] { OnBigwinClosed(false, win); }};
    int jackpot = Result().jackpotMode;
    // A jackpot goes before the big win, whatever the stage, and both close through the same
    // callback.
    if (jackpot != 0) return mVosselPopup->OpenJackpot(jackpot, win, std::move(onClosed));
    mVosselPopup->OpenBigWin(win, WinRatio(win, GetTotalBet()), std::move(onClosed));
}

void CVosselGame::OpenTotalPopup(int64_t total) {
    if (!mVosselPopup) return CPointsGame::OpenTotalPopup(total);
    mVosselPopup->OpenTotalwin(total, {this, [this, total] { OnTotalWinClosed(false, total); }});
}

namespace vossel {

void Register() {
    RegisterSlot<CVosselGame, CSlotTitleBetting, CVosselPopup>(kTitle);
}

}  // namespace vossel
