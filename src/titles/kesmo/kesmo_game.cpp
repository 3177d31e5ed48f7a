/*
 * Adds to the common slot game the effects of landing wilds, sevens and free-spin symbols, the
 * choice of suspense, and the big-win scene. OnSpinDone does most of this as each reel stops,
 * using two values that BeforeSpin resets: the strength of the burning symbols and the place in
 * the row of wild sounds.
 */
#include "titles/kesmo/kesmo_game.h"

#include "titles/kesmo/rules.h"
#include "titles/kit/register_slot.h"

using namespace kesmo;

namespace {

// Counted from 0, so this is the fourth reel.
constexpr int kFirstSuspenseReel = 3;

}  // namespace

CKesmoGame::CKesmoGame() : CKesmoGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CKesmoGame::CKesmoGame(std::unique_ptr<CSlotTitleApi> api) : CSlotTitleGame(kTitle, std::move(api)) {}

void CKesmoGame::InitReel() {
    // The second and the fourth reel begin without wilds, so that no jackpot stands there.
    MakeReels<CReelControl, CSymbolObject>(
        [](CSymbolObject& cell, int reel) { cell.SetRandomFrame2(-1, reel % 2 == 1 ? WILD_CARD : -1); });
    mBigwin = CUIUtil::FindChild(GetBackground(), "bweff");
}

void CKesmoGame::BeforeSpin() {
    mFreeAnimation = FREE1;
    mWildReels = 0;
}

// The reels stop

int CKesmoGame::FindFirstSuspenseReel() const {
    return GetResult<CKesmoResult>().onSreel ? kFirstSuspenseReel : kNoSuspense;
}

void CKesmoGame::ReleaseReel(int reelIndex) {
    // The sound stopped here is the clip that kReelSounds gives to the turning reels.
    mSounds.StopEffect(SND_REEL);
    CSlotTitleGame::ReleaseReel(reelIndex);
}

void CKesmoGame::OnSpinDone(int reelIndex) {
    GreetFreeSymbols(reelIndex);
    // PlayNext returns the new place in the row, so the next reel with a wild goes on from there.
    if (ShowOnCells(reelIndex, WILD_CARD, WILD_LANDS)) mWildReels = mSounds.PlayNext(SND_WILDS, mWildReels);
    // The cells of a reel lie five apart: reel 1 checks 1, 6 and 11.
    for (int cell = reelIndex; cell < 15; cell += 5)
        if (GetResult<CKesmoResult>().IsSeven(cell)) mSounds.PlayEffect(SND_SEVEN);
    CSlotTitleGame::OnSpinDone(reelIndex);
}

// The more of them there are, the stronger all burn.
void CKesmoGame::GreetFreeSymbols(int reelIndex) {
    int count = GetResult<CKesmoResult>().GetTotalFreeSymbolCountInReel(reelIndex);
    int animation = count > 2 ? FREE : count == 2 ? FREE2 : FREE1;
    // When the strength changes, the old animation is taken off and the new one laid on the
    // earlier reels. The present reel is left to the last line, which also decides on the
    // greeting. A count of 0 or 1 keeps FREE1, the strength a spin begins with.
    if (animation != mFreeAnimation) {
        mAnimations.Hide(mFreeAnimation);
        for (int reel = 0; reel < reelIndex; reel++)
            ShowOnCells(reel, FREE, animation);
        mFreeAnimation = animation;
    }
    if (ShowOnCells(reelIndex, FREE, animation)) PlayGreeting();
}

// The result

void CKesmoGame::PresentResult() {
    const auto& result = GetResult<CKesmoResult>();
    AnimateWins(result.paylineMask, 0);
    RotateWins(result.listWin);
}

void CKesmoGame::ShowBigWin(bool on) {
    CUIUtil::Show(mBigwin, on);
    // The state is played anew whenever the scene is shown.
    if (on) CUIUtil::PlayState(mBigwin.Get(), "ani");
}

bool CKesmoGame::WonJackpot() const {
    return GetResult<CKesmoResult>().IsGreateWin();
}

// The symbols stand again before the popup opens.
void CKesmoGame::OpenFreespinPopup(bool more) {
    ClearPresentation();
    CSlotTitleGame::OpenFreespinPopup(more);
}

namespace kesmo {

void Register() {
    RegisterSlot<CKesmoGame>(kTitle);
}

}  // namespace kesmo
