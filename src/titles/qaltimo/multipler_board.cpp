/*
 * Runs the shoot-out as one timed routine: an optional banner, the row of values, then shots in a
 * random order until the chosen value is left. The row stays up after the routine has reported its
 * end, until SetMultiplerSpinMode clears it. InitMultipler must have found the objects before
 * anything is played.
 */
#include "titles/qaltimo/multipler_board.h"

#include <utility>

#include "base/format.h"
#include "base/random_util.h"
#include "foundation/ui_util.h"

using namespace qaltimo;

namespace {

// With the banner the whole takes 0.8 + 0.8 + 3.1 = 4.7 seconds, and without it 3.9.
constexpr float kBannerTime = 0.8f, kAimTime = 0.8f;
constexpr float kShotTimes[] = {0.35f, 0.35f, 1.2f, 1.2f};  // The last two shots keep the player waiting.

}  // namespace

void CMultiplerBoard::InitMultipler(const Object* machine) {
    mTitle = CUIUtil::FindChild(machine, "title");
    mWildWin = CUIUtil::Show(machine, "wild-win", false);
    mMultipler = CUIUtil::Show(machine, "multipler", false);
    for (size_t i = 0; i < kValues; i++)
        mScores[i] = CUIUtil::FindChild(machine, Format("multipler/x{0}", i + 1));
}

Routine CMultiplerBoard::Play(size_t chosen, bool isFreespin, Callback<> onDone) {
    mOnMultipler = true;
    CUIUtil::Show(mTitle, false);
    if (!isFreespin) {
        CUIUtil::Show(mWildWin, true);
        mSounds.PlayEffect(SND_WILD_WIN);
        co_await Seconds(kBannerTime);
        CUIUtil::Show(mWildWin, false);
    }
    ShowValues();
    co_await Seconds(kAimTime);

    const Shots shots = MakeMultiplerAni(chosen);
    for (size_t shot = 0; shot < shots.size(); shot++) {
        bool isLast = shot + 1 == shots.size();
        CUIUtil::PlayState(mScores[shots[shot]].Get(), "ani1");
        // The survivor starts its own animation together with the last shot, not after it.
        if (isLast) CUIUtil::PlayState(mScores[chosen].Get(), "ani2");
        mSounds.PlayEffect(isLast ? SND_MULTIPLER_LAST_SHOOT : SND_MULTIPLER_SHOOT);
        // There must be a time for each shot, so a further value in `kMultiplers` needs a further
        // time too.
        co_await Seconds(kShotTimes[shot]);
        CUIUtil::Show(mScores[shots[shot]], false);
    }
    mSounds.PlayEffect(SND_MULTIPLER_SELECTED);
    onDone.Fire();
}

void CMultiplerBoard::ShowValues() {
    mSounds.PlayEffect(SND_MULTIPLER_ON);
    CUIUtil::Show(mMultipler, true);
    for (auto& score : mScores) {
        CUIUtil::Show(score, true);
        CUIUtil::PlayState(score.Get(), "idle");
    }
}

// Gives the places of the other values, in a random order.
CMultiplerBoard::Shots CMultiplerBoard::MakeMultiplerAni(size_t chosen) {
    Shots shots;
    // Skips the chosen place: for 2 the shots are 0, 1, 3 and 4.
    for (size_t i = 0; i < shots.size(); i++)
        shots[i] = i < chosen ? i : i + 1;
    // Each place swaps with itself or a later one, so no value is lost or doubled.
    for (size_t i = 0; i + 1 < shots.size(); i++)
        std::swap(shots[i], shots[size_t(CRandomUtil::GetValue(int(i), int(shots.size())))]);
    return shots;
}

void CMultiplerBoard::SetMultiplerSpinMode() {
    // Makes repeated calls harmless: the title slides in only once after a shoot-out.
    if (!std::exchange(mOnMultipler, false)) return;
    CUIUtil::Show(mMultipler, false);
    CUIUtil::Show(mTitle, true);
    CUIUtil::PlayState(mTitle.Get(), "titlein");
}
