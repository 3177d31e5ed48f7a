#include "titles/kit/expanding/expanding_popup.h"

#include <numeric>

#include "base/random_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kMoreTime = 2.5f;

}  // namespace

void CExpandingPopup::OnWake() {
    mIntro = CUIUtil::FindChild(Owner(), mIntroName);
    mMore = CUIUtil::FindChild(Owner(), mMoreName);
    CUIUtil::Show(mIntro, false);
    CUIUtil::Show(mMore, false);
}

void CExpandingPopup::OnUpdate(float seconds) {
    if (mAwaitsPress && mAutoClose.IsDue(seconds)) Press();
    if (mNoticeTime <= 0) return;
    mNoticeTime -= seconds;
    if (mNoticeTime <= 0) CloseNotice();
}

// The intro

void CExpandingPopup::OpenFreespin(int bonusSymbol, Callback<> onClosed) {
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

std::vector<int> CExpandingPopup::Shuffle(int first, int count) {
    std::vector<int> order(static_cast<size_t>(count));
    std::iota(order.begin(), order.end(), first);
    CRandomUtil::Shuffle(order);
    return order;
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
    mNoticeTime = 0;
    CUIUtil::Show(mNotice, false);
    mOnClosed.Fire();
}
