/*
 * Keeps the intro and the notice of further free spins, and reports through mOnClosed when one
 * closes. Both share that callback, so only one may be open at a time.
 */
#include "titles/expanding/expanding_popup.h"

#include "foundation/ui_util.h"

namespace {

constexpr float kNoticeTime = 2.5f;

}  // namespace

void CExpandingPopup::OnWake() {
    CSlotTitlePopup::OnWake();
    mIntro = CUIUtil::FindChild(Owner(), mIntroName);
    mMore = CUIUtil::FindChild(Owner(), mMoreName);
    CUIUtil::Show(mIntro, false);
    CUIUtil::Show(mMore, false);
}

void CExpandingPopup::OnUpdate(float seconds) {
    // The timer presses in the player's place, but only between AwaitPress and Press.
    if (mAwaitsPress && mAutoClose.IsDue(seconds)) Press();
    if (mNoticeTime <= 0) return;
    mNoticeTime -= seconds;
    if (mNoticeTime <= 0) CloseFreespinMore();
}

// The intro

void CExpandingPopup::OpenFreespin(int bonusSymbol, Callback<> onClosed) {
    // Without an intro the callback fires at once, or the caller would wait for a close that never
    // comes.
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

// The notice

void CExpandingPopup::OpenFreespinMore(Callback<> onClosed) {
    mOnClosed = std::move(onClosed);
    mNoticeTime = kNoticeTime;
    CUIUtil::Show(mMore, true);
}

void CExpandingPopup::CloseFreespinMore() {
    // Stops the countdown, so that OnUpdate does not close the notice and fire again.
    mNoticeTime = 0;
    CUIUtil::Show(mMore, false);
    mOnClosed.Fire();
}
