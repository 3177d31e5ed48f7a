#include "titles/wendrix/wendrix_game.h"

using namespace wendrix;

namespace {

constexpr float kAnnounceTime = 2.9f;

}  // namespace

CWendrixGame::CWendrixGame() : CJackpotGridGame(kTitle, kStyle) {}

void CWendrixGame::InitReel() {
    CJackpotGridGame::InitReel();
    mFreeStart = CUIUtil::Show(Owner(), "freestart", false);
    mFreePlay = CUIUtil::Show(Owner(), "freeplay", false);
}

void CWendrixGame::BeforeSpin() {
    CJackpotGridGame::BeforeSpin();
    if (!mIsFreespin) return;
    ShowState(mFreePlay, mCatLeftToRight ? "ltor" : "rtol");
    mCatLeftToRight = !mCatLeftToRight;
}

// The result

void CWendrixGame::PresentResult() {
    CUIUtil::Show(mFreePlay, false);
    if (mSpinResult->winCredit > 0) return CJackpotGridGame::PresentResult();
    AnimateSymbols(JACKPOT, "bad");
}

void CWendrixGame::ShowLine(int win) {
    CJackpotGridGame::ShowLine(win);
    if (win >= 0) mSounds.PlayEffect(SND_WINS[size_t(GetGridResult().listWin[size_t(win)].winSymbol)]);
}

CSlotTitleScreen::CellAni CWendrixGame::GetWinAni(int cell) const {
    if (GetSymbol(cell) != JACKPOT) return CJackpotGridGame::GetWinAni(cell);
    return {JACKPOT, GetGridResult().jackpotMode == 0 ? "win" : "jpwin"};
}

// Nine jackpot symbols are a mega win, whatever they pay.
void CWendrixGame::OpenWinPopup(WinStage stage, int64_t win) {
    if (GetGridResult().jackpotMode == CWendrixResult::JACKPOT)
        return CSlotTitleGame::OpenWinPopup(MEGA_WIN, win);
    CJackpotGridGame::OpenWinPopup(stage, win);
}

// Free spins

void CWendrixGame::ShowFreespinAward() {
    CJackpotGridGame::ShowFreespinAward();
    HoldFor(mTitle.freespinShowTime + kAnnounceTime);
    StartRoutine(Announce());
}

Routine CWendrixGame::Announce() {
    co_await Seconds(mTitle.freespinShowTime);
    ClearPresentation();
    ShowState(mFreeStart, "ani");
    mSounds.PlayEffect(SND_START);
    co_await Seconds(kAnnounceTime);
    CUIUtil::Show(mFreeStart, false);
}

void CWendrixGame::EnterFreespins(bool more) {
    if (!more) mCatLeftToRight = true;
}
