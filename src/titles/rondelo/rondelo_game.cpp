#include "titles/rondelo/rondelo_game.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "base/my_time.h"
#include "engine/motion/tween.h"
#include "titles/kit/register_slot.h"

using namespace rondelo;

namespace {

constexpr float kShortestLineTime = 0.3f, kBoxSlideTime = 0.3f;
constexpr float kFreeGamesCountTime = 1.5f;

// A win below ten total bets counts up in one of six times, each with a sound of its own. The first is for
// less than so many coins, whatever the bet; the others hold below so many total bets.
constexpr int64_t kFewCoins = 100;
struct CoinStep {
    double below;
    float seconds;
};
constexpr CoinStep kCoinSteps[] = {{0, 2}, {0.5, 3}, {2, 4}, {4, 6}, {5, 8}, {10, 10}};

// Gives none for a big win, and where nothing is counted.
std::optional<size_t> FindCoinStep(int64_t win, int64_t totalBet) {
    if (win <= 0 || FindWinStage(win, totalBet) != NO_BIG_WIN) return std::nullopt;
    if (win < kFewCoins) return 0;
    size_t step = 1;
    while (step + 1 < std::size(kCoinSteps) && double(win) >= kCoinSteps[step].below * double(totalBet))
        step++;
    return step;
}

}  // namespace

CRondeloGame::CRondeloGame() : CClassicGame(kTitle) {}

void CRondeloGame::InitReel() {
    MakeReels<CReelControlRondelo, CSymbolObjectRondelo>();
    for (size_t reel = 0; reel < kReels; reel++) {
        mBoxes[reel] = CUIUtil::Show(Owner(), Format("paybox{0}", reel + 1), false);
        mFreeExpands[reel] = CUIUtil::Show(Owner(), Format("free{0}", reel + 1), false);
    }
}

// A spin

void CRondeloGame::BeforeSpin() {
    for (auto& badge : mFreeExpands)
        CUIUtil::Show(badge, false);
    mFullExpandedReel = 0;
}

void CRondeloGame::LayResult() {
    CClassicGame::LayResult();
    for (int reel = 0; reel < kReels; reel++)
        GetReel<CReelControlRondelo>(reel).SetExpandMode(Result().GetExpandModeForResult(reel));
}

void CRondeloGame::OnSpinDone(int reelIndex) {
    if (Result().CheckReelExpand(reelIndex)) mSounds.PlayEffect(SND_TRANSFORM_GET);
    CClassicGame::OnSpinDone(reelIndex);
}

// The result

void CRondeloGame::PlayFeature() {
    if (Result().expandMask == 0) return;
    HoldFor(std::numeric_limits<float>::infinity());
    StartRoutine(UpdateExpand());
}

// All lines are shown once while the win counts up, unless there are too many of them.
void CRondeloGame::PresentResult() {
    const int64_t win = Result().winCredit;
    if (const int lines = int(Result().listWin.size())) {
        float seconds = std::max(PlanWin(win, mIsFreespin).Seconds() / float(lines), kShortestLineTime);
        RotateLines(lines, seconds, seconds);
    }
    PlayWinSymbolAni();
    std::optional<size_t> step = FindCoinStep(win, GetTotalBet());
    mCoinSoundId = step ? SND_COINS[*step] : 0;
    mSounds.PlayEffect(mCoinSoundId);
}

void CRondeloGame::ShowLine(int win) {
    std::span<const int> cells;
    if (win >= 0) cells = Result().listWin[size_t(win)].winSymbols;
    for (size_t reel = 0; reel < kReels; reel++) {
        Object* box = mBoxes[reel].Get();
        CUIUtil::Show(box, reel < cells.size());
        if (!box || reel >= cells.size()) continue;
        KillTweens(box);
        TweenY(box, GetCellPlace(cells[reel]).y, kBoxSlideTime).SetEase(Ease::OutQuint);
    }
}

WinCount CRondeloGame::PlanWin(int64_t win, bool inSeries) const {
    std::optional<size_t> step = FindCoinStep(win, GetTotalBet());
    return step ? WinCount::Lasting(win, kCoinSteps[*step].seconds) : CClassicGame::PlanWin(win, inSeries);
}

void CRondeloGame::OnWinCreditShowEnd(WinStage finalStage, int64_t win) {
    mSounds.StopEffect(std::exchange(mCoinSoundId, 0));
    CClassicGame::OnWinCreditShowEnd(finalStage, win);
}

// Free spins

void CRondeloGame::ShowFreespinAward() {
    mHiddenBadges = 0;
    for (int cell = 0; cell < kRows * kReels; cell++)
        if (Result().symbols[size_t(cell)] == CRondeloResult::kFreespin) PlayFreespinAni(cell);
    HoldFor(mTitle.freespinShowTime);
}

void CRondeloGame::OpenFreespinPopup(bool more) {
    ClearPresentation();
    for (size_t reel = 0; reel < kReels; reel++)
        if (mHiddenBadges >> reel & 1) CUIUtil::Show(mFreeExpands[reel], true);
    CClassicGame::OpenFreespinPopup(more);
}

void CRondeloGame::EnterFreespins(bool more) {
    if (!more) GetBetting().SetAutoFreespin();
    HoldFor(std::numeric_limits<float>::infinity());
    StartRoutine(CountFreeGames());
}

// The panel counts the games that were won on top of those of the series so far.
Routine CRondeloGame::CountFreeGames() {
    mSounds.PlayEffect(SND_FREESPIN_COUNT, true);
    CMyTime time;
    time.Catch();
    for (int shown = -1; time.GetSecond() < kFreeGamesCountTime;) {
        int added = int(float(Result().freeGameCount) * time.GetSecond() / kFreeGamesCountTime);
        if (std::exchange(shown, added) != added)
            GetBetting().UpdateFreespinCount(mCurrentFreeGame, mTotalFreeGame + added);
        co_await NextFrame();
    }
    mSounds.StopEffect(SND_FREESPIN_COUNT);
    HoldFor(0);
}

namespace rondelo {

void Register() {
    RegisterSlot<CRondeloGame>(kTitle);
}

}  // namespace rondelo
