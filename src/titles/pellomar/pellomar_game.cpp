/*
 * Adds to the shared grid game a scenery with a living figure, cells that lock during free spins,
 * and a jackpot. The overridden hooks start sounds and animations, and the longer scenes are
 * coroutines or delayed calls. Beside each of these goes a HoldFor with a time that covers it, so
 * the two must be changed together. Night comes with ComeOut and goes with GoIn, which also brings
 * back the music.
 */
#include "titles/pellomar/pellomar_game.h"

#include "rules/screen_index.h"
#include "titles/kit/register_slot.h"
#include "titles/pellomar/rules.h"

using namespace pellomar;

namespace {

constexpr float kJackpotTime = 2, kLockTime = 0.5f;
constexpr float kDoorTime = 0.1f, kWelcomeTime = 1;

}  // namespace

CPellomarGame::CPellomarGame() : CPellomarGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CPellomarGame::CPellomarGame(std::unique_ptr<CSlotTitleApi> api) : CGridTitleGame(kTitle, std::move(api)) {}

void CPellomarGame::InitReel() {
    CGridTitleGame::InitReel();
    mScenery.Init(GetBackground(), Owner());
}

void CPellomarGame::BeforeSpin() {
    mStars = 0;
    if (mIsFreespin) mScenery.Play("anispin");
}

void CPellomarGame::OnSpinDone(int reelIndex) {
    int symbol = GetSymbol(reelIndex);
    if (symbol == GOLD_STAR) mSounds.PlayEffect(SND_SPECIAL);
    // PlayNext takes the count so far and its answer is kept, so that a further star in the same
    // spin moves on along SND_STARS. BeforeSpin sets the count back to 0.
    if (symbol == STAR) mStars = mSounds.PlayNext(SND_STARS, mStars);
    if (symbol == FREE) PlayGreeting();
    // Covers the numbers 0 to 2, which are GOLD_STAR, STAR and FREE; the test relies on these
    // coming first in the enum.
    if (symbol <= FREE) ShowOnCells(reelIndex, symbol, symbol, "ani1");
    CGridTitleGame::OnSpinDone(reelIndex);
}

// The tune of the reels plays to its end, unless the player has hurried them.
bool CPellomarGame::CutsReelSound() const {
    // The reel of the last cell answers for the whole grid.
    return GetReel<ReelCore>(kGridCells - 1).IsSpinSkipped();
}

// The result

void CPellomarGame::PlayFeature() {
    if (GetResult<CPellomarResult>().jackpotMode == 0) return;
    if (mIsFreespin) StopBGM();
    mSounds.PlayEffect(SND_JACKPOT);
    HoldFor(kJackpotTime);
}

void CPellomarGame::PresentResult() {
    AnimateWins(GetResult<CPellomarResult>().paylineMask, 0);
    if (mIsFreespin) mScenery.Play(mSpinResult->winCredit > 0 ? "aniwin" : "anistand");
}

// The ticket keeps its dance for the award.
CSlotTitleScreen::CellAni CPellomarGame::GetWinAni(int cell) const {
    int symbol = GetSymbol(cell);
    return {symbol, symbol <= STAR ? "ani2" : nullptr};
}

bool CPellomarGame::AfterResult() {
    if (mIsFreespin) mScenery.Play("anistand");
    return false;
}

void CPellomarGame::HoldCells() {
    int mask = GetNewHeldMask();
    // With no newly held cell the spin goes on without a lock sound or a pause.
    if (mask == 0) return;
    ClearPresentation();
    // Bit n stands for cell n: a mask of 257 puts locks on cells 0 and 8.
    for (int cell = 0; cell < kGridCells; cell++)
        if (mask >> cell & 1) mAnimations.Show(LOCK, GetCellPlace(cell));
    mSounds.PlayEffect(SND_LOCK);
    HoldFor(kLockTime);
    // The mask is captured by value, since the local is gone when this runs half a second later.
    // The cells get their lasting mark just before the lock animations vanish.
    After(kLockTime, {this, [this, mask] {
                          MarkHeldCells(mask);
                          mAnimations.HideAll();
                      }});
}

bool CPellomarGame::WonJackpot() const {
    return GetResult<CPellomarResult>().IsGreateWin();
}

// Free spins: night falls, and the star comes out

void CPellomarGame::ShowFreespinAward() {
    CGridTitleGame::ShowFreespinAward();
    if (mIsFreespin) return;  // he is there already
    // 3.067 + 0.1 + 0.3 + 1 = 4.467 seconds. ComeOut takes 3.467 of them, and the last second
    // leaves the figure time on stage.
    HoldFor(mTitle.freespinShowTime + kDoorTime + CBGPellomar::kMoveTime + kWelcomeTime);
    StartRoutine(ComeOut());
}

Routine CPellomarGame::ComeOut() {
    co_await Seconds(mTitle.freespinShowTime);
    ClearPresentation();
    mScenery.OpenDoor(true);
    co_await Seconds(kDoorTime);
    mSounds.PlayEffect(SND_PELLOMAR);
    mScenery.StartPellomarOut();
    mScenery.StartFade(true);
    co_await Seconds(CBGPellomar::kMoveTime);
    // Only after the fade, because it hides the picture of the day at once.
    mScenery.ChangeBg(true);
}

bool CPellomarGame::IsSeriesOver() const {
    // Nine gold stars leave no cell to spin for, so they end the series even when the base class
    // would go on.
    return CGridTitleGame::IsSeriesOver() || CellsWith(GOLD_STAR) == CSCScreenIndex::ALL_MASK3x3;
}

void CPellomarGame::LeaveFreespins() {
    // Exactly the length of GoIn: 0.3 for the walk, 0.1 for the door and 0.3 for the fade, 0.7
    // seconds in all.
    HoldFor(2 * CBGPellomar::kMoveTime + kDoorTime);
    StartRoutine(GoIn());
}

Routine CPellomarGame::GoIn() {
    mScenery.StartPellomarIn();
    co_await Seconds(CBGPellomar::kMoveTime);
    // The figure has to be back at its inner place before it is hidden and the door closes on it.
    mScenery.Hide();
    mScenery.OpenDoor(false);
    co_await Seconds(kDoorTime);
    mScenery.StartFade(false);
    co_await Seconds(CBGPellomar::kMoveTime);
    mScenery.ChangeBg(false);
    // Calls the base class directly, because this class's own PlayTune drops requests while the
    // status is GS_TOTAL_RESULT.
    CGridTitleGame::PlayTune(mTitle.sounds.music);
}

// After a series the music of the day waits until the day is back.
void CPellomarGame::PlayTune(int music) {
    if (mStatus != GS_TOTAL_RESULT) CGridTitleGame::PlayTune(music);
}

namespace pellomar {

void Register() {
    RegisterSlot<CPellomarGame>(kTitle);
}

}  // namespace pellomar
