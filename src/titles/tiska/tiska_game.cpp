#include "titles/tiska/tiska_game.h"

#include "slot/reel_control.h"
#include "titles/tiska/rules.h"

using namespace tiska;

namespace {

constexpr float kPause = 0.2f;  // before a win is shown

}  // namespace

CTiskaGame::CTiskaGame() : CSlotTitleGame(kTitle, std::make_unique<CTiskaApi>(kTitle)) {}

void CTiskaGame::InitReel() {
    MakeReels<CReelControl, CSymbolObject>();
}

// The reels stop

int CTiskaGame::FindFirstSuspenseReel() const {
    int last = GetResult<CTiskaResult>().sreel;
    return last > 0 ? last + 1 : kNoSuspense;
}

void CTiskaGame::OnSpinDone(int reelIndex) {
    GreetFrogs(reelIndex);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void CTiskaGame::GreetFrogs(int reelIndex) {
    if (!mIsFreespin) {
        if (ShowOnCells(reelIndex, CTiskaResult::kSpecialSymbol, FROG_LANDS, "on")) PlayGreeting();
        return;
    }
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += mTitle.reels.reels)
        if (GetNewHeldMask() >> cell & 1) return mSounds.PlayEffect(SND_HELD);
}

// The result

void CTiskaGame::PlayFeature() {
    if (mSpinResult->winCredit > 0 || mSpinResult->freeGameCount > 0) HoldFor(kPause);
}

void CTiskaGame::PresentResult() {
    const auto& result = GetResult<CTiskaResult>();
    if (result.winCredit > 0) AnimateWins(result.paylineMask, 0);
    RotateWins(result.listWin);
}

bool CTiskaGame::WonJackpot() const {
    return GetResult<CTiskaResult>().grandJackpot;
}

// Free spins

// The screen that wins them need not name the frogs' cells.
void CTiskaGame::HoldFirstCells() {
    MarkHeldCells(CellsWith(CTiskaResult::kSpecialSymbol));
}

bool CTiskaGame::IsSeriesOver() const {
    return CSlotTitleGame::IsSeriesOver() || WonJackpot();
}
