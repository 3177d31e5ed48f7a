#include "titles/vossel/vossel_game.h"

#include "titles/vossel/rules.h"

using namespace vossel;

namespace {

constexpr float kJackpotTime = 2.74f;

bool IsInstrument(int symbol) {
    return symbol >= CVosselResult::kFirstInstrument && symbol <= CVosselResult::kLastInstrument;
}

}  // namespace

CVosselGame::CVosselGame()
    : CClassicGame(kTitle, std::make_unique<CVosselApi>(kTitle)),
      mVosselApi(static_cast<CVosselApi&>(GetApi())) {}

void CVosselGame::SetPopupUI(CVosselPopup* popup) {
    CClassicGame::SetPopupUI(popup);
    mVosselPopup = popup;
}

void CVosselGame::BeforeSpin() {
    mInstruments = 0;
    mVosselApi.SetFreespinIndex(mIsFreespin ? mCurrentFreeGame : -1);
}

void CVosselGame::OnSpinDone(int reelIndex) {
    const auto& result = GetResult<CVosselResult>();
    if ((result.instrumentMask & ~result.risingMask) >> reelIndex & 1)
        mInstruments = mSounds.PlayNext(SND_INSTRUMENTS, mInstruments);
    CClassicGame::OnSpinDone(reelIndex);
}

// The result

void CVosselGame::PlayFeature() {
    if (GetResult<CVosselResult>().jackpotMode == 0) return;
    StopBGM();
    mSounds.PlayEffect(SND_JP_WIN);
    for (int symbol = CVosselResult::kFirstInstrument; symbol <= CVosselResult::kLastInstrument; symbol++)
        AnimateSymbols(symbol, "win");
    HoldFor(kJackpotTime);
}

void CVosselGame::PresentResult() {
    ShowAllFinalSymbol();
    CClassicGame::PresentResult();
}

CSlotTitleScreen::CellAni CVosselGame::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    if (!IsInstrument(symbol)) return {symbol};
    return {symbol, WonJackpot() ? "win" : "onani"};
}

// Of seven points or more.
bool CVosselGame::WonJackpot() const {
    int jackpot = GetResult<CVosselResult>().jackpotMode;
    return jackpot == 1 || jackpot >= 4;
}

void CVosselGame::OpenWinPopup(WinStage stage, int64_t win) {
    if (!mVosselPopup) return CClassicGame::OpenWinPopup(stage, win);
    Callback<> onClosed{this, [this, win] { OnBigwinClosed(false, win); }};
    int jackpot = GetResult<CVosselResult>().jackpotMode;
    if (jackpot != 0) return mVosselPopup->OpenJackpot(jackpot, win, std::move(onClosed));
    mVosselPopup->OpenBigWin(win, WinRatio(win, GetTotalBet()), std::move(onClosed));
}

// Free spins

void CVosselGame::ShowFreespinAward() {
    AnimateSymbols(CVosselResult::kFreespinSymbol, nullptr);
    HoldFor(mTitle.freespinShowTime);
}

void CVosselGame::OpenFreespinPopup(bool more) {
    if (!mVosselPopup) return CClassicGame::OpenFreespinPopup(more);
    mVosselPopup->OpenFreespin({this, [this](int gameCount) { ChooseFreespins(gameCount); }});
}

// The fewer they are, the more their wins count.
void CVosselGame::ChooseFreespins(int gameCount) {
    mVosselApi.SetFreespinScale(gameCount == 28 ? 1 : gameCount == 14 ? 2 : 3);
    auto chosen = std::make_shared<CVosselResult>(GetResult<CVosselResult>());
    chosen->freeGameCount = gameCount;
    mSpinResult = chosen;
    OnFreespinPopupClosed();
}

// Those won within a series take its place.
void CVosselGame::EnterFreespins(bool) {
    mCurrentFreeGame = mTotalFreeGame = 0;
}

void CVosselGame::OpenTotalPopup(int64_t total) {
    if (!mVosselPopup) return CClassicGame::OpenTotalPopup(total);
    mVosselPopup->OpenTotalwin(total, {this, [this, total] { OnTotalWinClosed(false, total); }});
}

void CVosselGame::LeaveFreespins() {
    mVosselApi.ClearFreespinInfo();
}
