/*
 * Drives the spin of a three-reel machine with a prize wheel and a board of lamps. BeforeSpin puts
 * out the lamps and resets the sound counters, OnSpinDone sounds each reel's stop, PlayFeature
 * holds the machine while the TurnWheel routine runs, and PresentResult picks the lamp. The
 * prizes, their dark names and the lamps share one index, so the lists must keep the same order
 * and length.
 */
#include "titles/talvor/talvor_game.h"

#include "engine/motion/animation.h"
#include "titles/kit/register_slot.h"
#include "titles/talvor/rules.h"

using namespace talvor;

namespace {

constexpr float kUntilDone = 1e9f;  // the routine ends the wait
constexpr float kWheelPause = 0.3f, kJackpotPause = 2.2f;

// The lamps of the board. The first one that fits lights up.
struct Prize {
    const char* name;
    int number;       // of the pay table's rows
    int wheelSymbol;  // -1: any
};
// The first entry that fits is taken, so an entry with a wheel symbol has to stand before the -1
// entry of the same row. Row 6 with wheel symbol 4 lights "600"; with another symbol it falls
// through to "200".
constexpr Prize kPrizes[] = {{"5", 0, -1},   {"152", 1, -1}, {"15", 2, -1},  {"30", 3, -1}, {"50", 4, -1},
                             {"100", 5, -1}, {"600", 6, 4},  {"200", 6, -1}, {"jp", 7, 10}, {"300", 7, -1}};
constexpr const char* kDarkNames[] = {"5b",   "15b2", "15b",  "30b", "50b",
                                      "100b", "600b", "200b", "jpb", "300b"};

// A state that plays already goes on, without a jump to its start.
void KeepState(const Object* object, std::string_view state) {
    Animator* animator = object ? object->Get<Animator>() : nullptr;
    if (animator && animator->CurrentState() != state) animator->Play(state);
}

}  // namespace

CTalvorGame::CTalvorGame() : CThreeReelGame(kTitle) {}

void CTalvorGame::InitReel() {
    CThreeReelGame::InitReel();
    mWheel.Init(CUIUtil::FindChild(Owner(), "top/mask/bg/wheel"), CUIUtil::FindChild(Owner(), "top/arrow"));
    mTitleSign = CUIUtil::FindChild(Owner(), "top/title");
    mFrame = CUIUtil::FindChild(Owner(), "line");
    Object* board = CUIUtil::FindChild(Owner(), "score");
    for (size_t i = 0; i < std::size(kPrizes); i++)
        mLamps.push_back(
            {CUIUtil::FindChild(board, kDarkNames[i]), CUIUtil::FindChild(board, kPrizes[i].name)});
    LightLamp(-1);
}

void CTalvorGame::LightLamp(int lamp) {
    for (int i = 0; i < int(mLamps.size()); i++) {
        CUIUtil::Show(mLamps[size_t(i)].dark, i != lamp);
        CUIUtil::Show(mLamps[size_t(i)].lit, i == lamp);
    }
    KeepState(mFrame.Get(), lamp < 0 ? "idle" : "win");
}

void CTalvorGame::PlayAutoSpinSound() {
    if (!IsObserver()) CThreeReelGame::PlayAutoSpinSound();
}

void CTalvorGame::BeforeSpin() {
    mTalvors = mSevens = 0;
    LightLamp(-1);
    KeepState(mTitleSign.Get(), "idle");
}

// The three tones of the sevens go round. A hammer among them skips one, and past the last they fall silent.
void CTalvorGame::OnSpinDone(int reelIndex) {
    // With a chain of 2, reels 0 and 1 count as sevens, and a seven on reel 2 gets no tone of
    // theirs.
    bool isSeven = reelIndex < GetScreen().chain;
    if (GetScreen().GetSymbol(reelIndex) == CTalvorResult::kTalvor) {
        mTalvors = mSounds.PlayNext(SND_TALVORS, mTalvors);
        // From 2 this raises the counter to 3, which fails the test below until BeforeSpin clears
        // it.
        mSevens += isSeven;
    }
    if (isSeven && mSevens < kThreeReels) mSevens = mSounds.PlayNext(SND_SEVENS, mSevens) % kThreeReels;
    CThreeReelGame::OnSpinDone(reelIndex);
}

// The result

void CTalvorGame::PlayFeature() {
    if (GetScreen().winCredit <= 0) return;
    HoldFor(kUntilDone);
    StartRoutine(TurnWheel());
}

Routine CTalvorGame::TurnWheel() {
    KeepState(mTitleSign.Get(), "bonus");
    mSounds.PlayEffect(SND_WHEEL);
    mWheel.Turn(GetResult<CTalvorResult>().wheelSymbol);
    while (mWheel.IsTurning()) {
        // Update has to run on each frame, for it notices a peg only while the disc is within 3
        // degrees of it.
        mWheel.Update();
        co_await NextFrame();
    }
    mSounds.StopEffect(SND_WHEEL);
    mSounds.PlayEffect(SND_WHEEL_STOP);
    co_await Seconds(kWheelPause);
    // PlayFeature's hold is too long to run out by itself, so the routine must reach this release
    // for the machine to go on.
    HoldFor(0);
}

void CTalvorGame::PresentResult() {
    const auto& result = GetResult<CTalvorResult>();
    KeepState(mTitleSign.Get(), result.IsSpecialWin() ? "special" : "idle");
    CThreeReelGame::PresentResult();
    auto fits = [&](const Prize& prize) {
        return prize.number == result.rowNumber &&
               (prize.wheelSymbol < 0 || prize.wheelSymbol == result.GetBonusSymbol());
    };
    auto prize = std::ranges::find_if(kPrizes, fits);
    // Row 0 has a lamp of its own, so the credit has to tell a win from a loss.
    bool won = result.winCredit > 0 && prize != std::end(kPrizes);
    LightLamp(won ? int(prize - kPrizes) : -1);
    if (!result.jackpot) return;
    mSounds.PlayEffect(SND_JACKPOT);
    HoldFor(kJackpotPause);
}

bool CTalvorGame::WonJackpot() const {
    return GetResult<CTalvorResult>().jackpot;
}

namespace talvor {

void Register() {
    RegisterSlot<CTalvorGame>(kTitle);
}

}  // namespace talvor
