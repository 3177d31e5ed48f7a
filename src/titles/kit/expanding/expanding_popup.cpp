/*
 * Runs the intro and the notice on frame time, with one stored callback between them. OpenFreespin
 * starts the title's Reveal routine, which may shuffle symbols and wait for a press before it ends
 * the intro. OnUpdate drives the shuffle, the automatic press and the countdown of the notice.
 * Both panels keep their callback in mOnClosed, so one has to close before the other opens.
 */
#include "titles/kit/expanding/expanding_popup.h"

#include <algorithm>
#include <numeric>

#include "base/random_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kMoreTime = 2.5f, kShuffleStep = 0.1f;

}  // namespace

void CExpandingPopup::OnWake() {
    mIntro = CUIUtil::FindChild(Owner(), mIntroName);
    mMore = CUIUtil::FindChild(Owner(), mMoreName);
    CUIUtil::Show(mIntro, false);
    CUIUtil::Show(mMore, false);
}

void CExpandingPopup::OnUpdate(float seconds) {
    if (IsShuffling()) UpdateShuffle(seconds);
    if (mAwaitsPress && mAutoClose.IsDue(seconds)) Press();
    if (mNoticeTime <= 0) return;
    mNoticeTime -= seconds;
    // This is reached only in the frame in which the time runs out, because the return above stops
    // every later frame.
    if (mNoticeTime <= 0) CloseNotice();
}

// The intro

void CExpandingPopup::OpenFreespin(int bonusSymbol, Callback<> onClosed) {
    // Without an intro panel the caller goes on at once, and no routine starts.
    if (!mIntro) return onClosed.Fire();
    mOnClosed = std::move(onClosed);
    CUIUtil::Show(mIntro, true);
    StartRoutine(Reveal(bonusSymbol));
}

void CExpandingPopup::AwaitPress() {
    mAwaitsPress = true;
    mAutoClose.Start();
}

void CExpandingPopup::Press() {
    mAwaitsPress = false;
}

void CExpandingPopup::CloseFreespin() {
    CUIUtil::Show(mIntro, false);
    mOnClosed.Fire();
}

void CExpandingPopup::StartShuffle(int first, int count, float seconds) {
    mShuffled.resize(size_t(count));
    std::iota(mShuffled.begin(), mShuffled.end(), first);
    CRandomUtil::Shuffle(mShuffled);
    mShuffleTime = seconds;
    // With no picture time left, the update below shows the first symbol right away instead of a
    // frame later.
    mPictureTime = 0;
    UpdateShuffle(0);
}

void CExpandingPopup::UpdateShuffle(float seconds) {
    mShuffleTime -= seconds;
    mPictureTime -= seconds;
    // The whole time is checked before a new picture, so the last symbol shown stays when the
    // shuffle ends.
    if (mPictureTime > 0 || !IsShuffling()) return;
    mPictureTime = kShuffleStep;
    ShowSymbol(mShuffled.front());
    // The symbol just shown goes to the back: 3, 5, 4 becomes 5, 4, 3. So all of them show once
    // before one comes again.
    std::ranges::rotate(mShuffled, mShuffled.begin() + 1);
}

// The notice

void CExpandingPopup::OpenFreespinMore(Callback<> onClosed) {
    OpenNotice(mMore, kMoreTime, std::move(onClosed));
}

void CExpandingPopup::OpenNotice(Ref<Object> panel, float seconds, Callback<> onClosed) {
    mOnClosed = std::move(onClosed);
    mNotice = panel;
    mNoticeTime = seconds;
    CUIUtil::Show(mNotice, true);
}

void CExpandingPopup::CloseNotice() {
    // Zero also ends the countdown when the notice is closed early, so OnUpdate can't close it a
    // second time.
    mNoticeTime = 0;
    CUIUtil::Show(mNotice, false);
    mOnClosed.Fire();
}
