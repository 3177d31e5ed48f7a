/*
 * Adds greetings, pauses and the drawing of wins to the sticky machine of CStickyGame. Each reel
 * stop goes through GreetFrogs before the shared handling, while PlayFeature and PresentResult
 * work from the spin's result.
 */
#include "titles/tiska/tiska_game.h"

#include "titles/kit/register_slot.h"
#include "titles/tiska/rules.h"

using namespace tiska;

CTiskaGame::CTiskaGame() : CStickyGame(kTitle) {}

// The reels stop

void CTiskaGame::OnSpinDone(int reelIndex) {
    GreetFrogs(reelIndex);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

void CTiskaGame::GreetFrogs(int reelIndex) {
    // Outside free spins a frog on the reel sets off the greeting; in free spins only a reel with
    // a caught cell sounds.
    if (!mIsFreespin) {
        if (ShowOnCells(reelIndex, CTiskaResult::kSpecialSymbol, FROG_LANDS, "on")) PlayGreeting();
    } else if (CaughtCellOn(reelIndex)) {
        mSounds.PlayEffect(SND_HELD);
    }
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
    // The grand jackpot ends the series even if free spins are left.
    return CSlotTitleGame::IsSeriesOver() || WonJackpot();
}

namespace tiska {

void Register() {
    RegisterSlot<CTiskaGame>(kTitle);
}

}  // namespace tiska
