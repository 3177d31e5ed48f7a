#include "titles/mirtago/mirtago_game.h"

#include "engine/motion/animation.h"
#include "titles/mirtago/rules.h"

using namespace mirtago;

namespace {

constexpr float kGreatWinPause = 1.5f;  // of multipliers, before it counts up
constexpr int64_t kGreatWin = 10;       // times the total bet

}  // namespace

CMirtagoGame::CMirtagoGame() : CThreeReelGame(kTitle) {}

void CMirtagoGame::InitReel() {
    CThreeReelGame::InitReel();
    mLever = CUIUtil::FindChild(Owner(), "lever01/lever001");
}

// The lever

void CMirtagoGame::PlayLever(const char* state) {
    if (Animator* animator = mLever ? mLever->Get<Animator>() : nullptr) animator->Play(state);
}

void CMirtagoGame::OnAutoStart(int count) {
    if (!mIsLeverDown) PlayLever("anidown");
    mIsLeverDown = true;
    CThreeReelGame::OnAutoStart(count);
}

void CMirtagoGame::OnAutoStop() {
    if (mIsLeverDown) PlayLever("aniup");
    mIsLeverDown = false;
    CThreeReelGame::OnAutoStop();
}

void CMirtagoGame::BeforeSpin() {
    if (!mIsLeverDown) PlayLever("lvpull");
}

// Multipliers

void CMirtagoGame::OnSpinDone(int reelIndex) {
    if (reelIndex < GetScreen().chain) PlayGreeting();
    CThreeReelGame::OnSpinDone(reelIndex);
}

void CMirtagoGame::PlayFeature() {
    const auto& result = GetResult<CMirtagoResult>();
    if (!result.IsMultySymbolWin()) return;
    mSounds.PlayEffect(SND_MULTY_WIN);
    if (WinRatio(result.winCredit, GetTotalBet()) < kGreatWin) return;
    PresentResult();
    HoldFor(kGreatWinPause);
}

bool CMirtagoGame::WonJackpot() const {
    return GetResult<CMirtagoResult>().IsJackpot();
}
