#include "titles/kit/points/points_game.h"

#include "slot/game_common_info.h"
#include "slot/reel_control.h"

namespace {

// A spectator asks for the choice again after these seconds, and more seldom once it has taken long.
constexpr float kChoiceRetry = 2, kChoiceLongRetry = 5;
constexpr int kChoicePatience = 5;

}  // namespace

CPointsGame::CPointsGame(const SlotTitleData& title, std::unique_ptr<CPointsApi> api)
    : CClassicGame(title, api ? std::move(api) : std::make_unique<CPointsApi>(title)) {}

void CPointsGame::SetPopupUI(CPointsPopup* popup) {
    CClassicGame::SetPopupUI(popup);
    mChoice = popup;
}

// The reels

// The second and the fourth reel never hold a free-spin symbol, so they don't begin with one.
void CPointsGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>([](CSymbolObject& cell, int reel) {
        cell.SetTotalSymbolCount(PointsScreen::kSymbols);
        cell.SetRandomFrame2(-1, reel % 2 == 1 ? PointsScreen::kFreespinSymbol : -1);
    });
}

void CPointsGame::BeforeSpin() {
    Api().SetNextFreespin(mIsFreespin ? mCurrentFreeGame : -1);
}

void CPointsGame::OnSpinDone(int reelIndex) {
    if ((Result().jackpotReels & ~Result().risingMask) >> reelIndex & 1) PlayJackpotSymbolSound();
    CClassicGame::OnSpinDone(reelIndex);
}

// The music also returns after the last spin of a series, which may have won the next one.
void CPointsGame::OnBigwinClosed(bool share, int64_t credit) {
    CClassicGame::OnBigwinClosed(share, credit);
    PlayBGM();
}

// Free spins

void CPointsGame::ShowFreespinAward() {
    AnimateSymbols(PointsScreen::kFreespinSymbol, mTitle.animations.specialWin);
    HoldFor(mTitle.freespinShowTime);
}

void CPointsGame::OpenFreespinPopup(bool) {
    ClearPresentation();
    if (!mChoice) return ChooseSeries(1);
    mChoice->OpenFreespin({this, [this](int scale) { ChooseSeries(scale); }});
    if (mObserverMode) PrepareObserverNextSpin();
}

void CPointsGame::ChooseSeries(int scale) {
    Api().SetFreespinScale(scale);
    StartSeries(kChosenGames[scale - 1]);
}

// The kit takes the length of a series from the result that won it.
void CPointsGame::StartSeries(int gameCount) {
    auto chosen = std::make_shared<PointsScreen>(Result());
    chosen->freeGameCount = gameCount;
    mSpinResult = chosen;
    OnFreespinPopupClosed();
}

// Those won within a series take its place.
void CPointsGame::EnterFreespins(bool) {
    mCurrentFreeGame = mTotalFreeGame = 0;
}

void CPointsGame::ClearFreeGameInfo() {
    CClassicGame::ClearFreeGameInfo();
    Api().ClearFreespinInfo();
}

// Watching another player

void CPointsGame::JoinWatchedSeries() {
    if (!Api().GetSpinResult(0)->isFreespin) return;
    ShowGround(true);
    EnterFreespins(false);
    mIsFreespin = true;
    mCurrentFreeGame = Api().GetCurrentFreespinIndex();
    mTotalFreeGame = Api().GetTotalFreeGameCount();
    GetBetting().SetAutoFreespin();
    GetBetting().UpdateFreespinCount(mCurrentFreeGame, mTotalFreeGame);
}

// His first free spin tells what he has chosen.
void CPointsGame::PrepareObserverNextSpin() {
    Api().ObserverSpin({this, [this](bool success) { OnObserverFreeSpin(success); }});
}

void CPointsGame::OnObserverFreeSpin(bool success) {
    if (!success) {
        float delay = ++mWatchFailures > kChoicePatience ? kChoiceLongRetry : kChoiceRetry;
        return After(delay, {this, [this] { PrepareObserverNextSpin(); }});
    }
    mWatchFailures = 0;
    CGameCommonInfo::GetInstance().observerSpinReady = true;
    if (mChoice) mChoice->CloseFreespinOnly();
    StartSeries(Api().GetTotalFreeGameCount());
}
