/*
 * Greets symbols as the reels stop, then shows the wins and picks the popup that follows.
 * OnSpinDone plays the sounds of a stopping reel, while GreetSymbol waits for the reel's final
 * callback to lay an animation over it. PresentResult rotates through the wins by way of ShowLine.
 * The popups for jackpots and free spins go to CJackpotGridPopup where it can show them, and to
 * the base class otherwise.
 */
#include "titles/kit/jackpotgrid/jackpot_grid_game.h"

#include "slot/reel_control.h"

void CJackpotGridGame::SetPopupUI(CJackpotGridPopup* popup) {
    CGridTitleGame::SetPopupUI(popup);
    mJackpotPopup = popup;
}

void CJackpotGridGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>([this](CSymbolObject& cell, int reel) {
        // With a step of 2 these are reels 1, 3, 5 and 7, counted from 0. The step must not be 0,
        // as it divides.
        bool freeless = (reel + 1) % mStyle.freelessStep == 0;
        cell.SetTotalSymbolCount(kGridCells);
        cell.SetRandomFrame2(-1, freeless ? CWendrixResult::kFreespinSymbol : -1);
    });
    for (int cell = 0; cell < kGridCells; cell++)
        GetReel<CReelControl>(cell).SetFinalCallback({this, [this](int reel) { GreetSymbol(reel); }});
}

void CJackpotGridGame::OnSpinDone(int reelIndex) {
    int symbol = GetSymbol(reelIndex);
    // The count picks the sound and takes the new position back. BeforeSpin sets it to 0, so each
    // spin begins with the first sound.
    if (symbol == CWendrixResult::kJackpotSymbol)
        mJackpotSymbols = mSounds.PlayNext(mStyle.jackpotSounds, mJackpotSymbols);
    if (symbol == CWendrixResult::kFreespinSymbol) PlayGreeting();
    CGridTitleGame::OnSpinDone(reelIndex);
}

// Once it has come to rest.
void CJackpotGridGame::GreetSymbol(int reelIndex) {
    int symbol = GetSymbol(reelIndex);
    // The symbol is the index into `landings`; its two entries serve symbols 0 and 1, and higher
    // ones land without an animation.
    if (symbol < int(mStyle.landings.size())) ShowLanding(reelIndex, mStyle.landings[size_t(symbol)]);
}

void CJackpotGridGame::ShowLanding(int reelIndex, int animation) {
    // The symbol turns transparent only if its animation really shows, or the cell would look
    // empty.
    if (animation >= 0 && ShowOnCells(reelIndex, GetSymbol(reelIndex), animation))
        GetCell(reelIndex)->SetColor({1, 1, 1, 0});
}

// The result

void CJackpotGridGame::PresentResult() {
    const CWendrixResult& result = GetGridResult();
    ShowAllFinalSymbol();
    // Without a credit win there are no lines to take turns, so all cells of the mask are animated
    // together.
    if (result.winCredit > 0) return RotateLines(int(result.listWin.size()));
    AnimateWins(result.paylineMask, 0);
}

// Cells of the other wins stay as they are.
void CJackpotGridGame::ShowLine(int win) {
    if (win < 0) return;
    const CWendrixResult& result = GetGridResult();
    int shown = result.listWin[size_t(win)].GetWinSlotMask();
    ShowAllFinalSymbol();
    // The old animations have to go before the new ones start, or this would hide those too.
    mAnimations.HideAll();
    // The second mask holds the winning cells outside this win: 0b111000111 without 0b000000111
    // leaves 0b111000000.
    AnimateWins(shown, result.paylineMask & ~shown);
}

void CJackpotGridGame::OpenWinPopup(WinStage stage, int64_t win) {
    int symbols = GetGridResult().GetJackpotCount();
    // Without claimsByStage a plain great win is opened as BIG_WIN whatever its stage.
    if (symbols == 0 || !mJackpotPopup)
        return CGridTitleGame::OpenWinPopup(mStyle.claimsByStage ? stage : BIG_WIN, win);
    auto onClosed = [this](bool share, int64_t credit) { OnBigwinClosed(share, credit); };
    mJackpotPopup->OpenJackpot(symbols, win, {this, onClosed});
}

// A title may have a popup of its own for it.
void CJackpotGridGame::OpenFreespinPopup(bool more) {
    Callback<> onClosed{this, [this] { OnFreespinPopupClosed(); }};
    // A false answer means that nothing was opened, so exactly one of the two popups shows.
    if (!mJackpotPopup || !mJackpotPopup->OpenFreespin(more, mSpinResult->freeGameCount, std::move(onClosed)))
        CGridTitleGame::OpenFreespinPopup(more);
}
