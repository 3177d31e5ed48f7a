/*
 * Adds a lever and multiplier sounds to the three-reel machine. mIsLeverDown links the lever's
 * methods: automatic play lowers it once and raises it at the end, and BeforeSpin pulls it only
 * while it is up. As reels stop and the result is shown, what the rules found chooses the extra
 * sounds and the pause.
 */
#include "titles/mirtago/mirtago_game.h"

#include "titles/kit/register_slot.h"
#include "titles/mirtago/rules.h"

using namespace mirtago;

namespace {

// A win with multipliers of so many total bets stands still for a while before it counts up.
constexpr int64_t kGreatWin = 10;
constexpr float kGreatWinPause = 1.5f;

}  // namespace

CMirtagoGame::CMirtagoGame() : CThreeReelGame(kTitle) {}

void CMirtagoGame::InitReel() {
    CThreeReelGame::InitReel();
    mLever = CUIUtil::FindChild(Owner(), "lever01/lever001");
}

// The lever

void CMirtagoGame::OnAutoStart(int count) {
    if (!mIsLeverDown) CUIUtil::PlayState(mLever.Get(), "anidown");
    mIsLeverDown = true;
    CThreeReelGame::OnAutoStart(count);
}

void CMirtagoGame::OnAutoStop() {
    if (mIsLeverDown) CUIUtil::PlayState(mLever.Get(), "aniup");
    mIsLeverDown = false;
    CThreeReelGame::OnAutoStop();
}

void CMirtagoGame::BeforeSpin() {
    if (!mIsLeverDown) CUIUtil::PlayState(mLever.Get(), "lvpull");
}

// Multipliers

void CMirtagoGame::OnSpinDone(int reelIndex) {
    // With a chain of 2, reels 0 and 1 greet and reel 2 doesn't.
    if (reelIndex < GetScreen().chain) PlayGreeting();
    CThreeReelGame::OnSpinDone(reelIndex);
}

void CMirtagoGame::PresentResult() {
    CThreeReelGame::PresentResult();
    const auto& result = GetResult<CMirtagoResult>();
    if (!result.IsMultySymbolWin()) return;
    mSounds.PlayEffect(SND_MULTY_WIN);
    // At a total bet of 1,000 the pause starts with a win of 10,000; smaller ones get the sound
    // alone.
    if (WinRatio(result.winCredit, GetTotalBet()) >= kGreatWin) HoldFor(kGreatWinPause);
}

bool CMirtagoGame::WonJackpot() const {
    return GetResult<CMirtagoResult>().IsJackpot();
}

namespace mirtago {

void Register() {
    RegisterSlot<CMirtagoGame>(kTitle);
}

}  // namespace mirtago
