/*
 * Passes pointer events on to callbacks, through Tell, so that a failing one is logged and goes no
 * further. CButtonOverHandler can hold its exit back: after a tap, false is reported only when
 * Rest has run out or the next such element is entered. gTapped names the one element that waits
 * like this.
 */
#include "foundation/pointer_handlers.h"

#include "foundation/call_safely.h"

namespace {

constexpr float kTipTime = 2.5f;

Ref<CButtonOverHandler> gTapped;  // The finger has gone, and still counts as resting there.

template <class Listener, class... Args>
void Tell(const Listener& listener, Args... args) {
    CallSafely("A pointer handler failed : {0}", [&] { listener(args...); });
}

}  // namespace

CButtonHandler* CButtonHandler::SetCallback(OnButtonAction callback) {
    mActionCallback = std::move(callback);
    return this;
}

void CButtonHandler::InvokeCallback(MYBTN_ACTION action) {
    Tell(mActionCallback, action);
}

CButtonDownHandler* CButtonDownHandler::SetCallback(int data, Callback<bool, int> callback) {
    mData = data;
    mCallback = std::move(callback);
    return this;
}

void CButtonDownHandler::InvokeCallback(bool pressed) {
    Tell(mCallback, pressed, mData);
}

CButtonOverHandler* CButtonOverHandler::SetCallback(OnButtonEvent callback) {
    mCallback = std::move(callback);
    return this;
}

void CButtonOverHandler::OnPointerEnter(const PointerEvent&) {
    // Ends the rest of the element tapped before, which may be this one, so its false comes ahead
    // of the new true. Stopping its routine keeps Rest from reporting false a second time.
    if (CButtonOverHandler* before = std::exchange(gTapped, nullptr).Get()) {
        before->StopRoutines();
        before->InvokeCallback(false);
    }
    // A tap counts for one visit only; otherwise a later exit without a click would be held back
    // too.
    mTapped = false;
    InvokeCallback(true);
}

void CButtonOverHandler::OnPointerExit(const PointerEvent&) {
    // Without a tap, as with a mouse, whose clicks carry a negative finger, the exit is reported
    // at once.
    if (!mTapped) return InvokeCallback(false);
    gTapped = this;
    StartRoutine(Rest());
}

Routine CButtonOverHandler::Rest() {
    co_await Seconds(kTipTime);
    gTapped = nullptr;
    InvokeCallback(false);
}

void CButtonOverHandler::InvokeCallback(bool over) {
    Tell(mCallback, over);
}

CPointerDownHandler* CPointerDownHandler::SetCallback(Callback<> callback) {
    mCallback = std::move(callback);
    return this;
}

void CPointerDownHandler::InvokeCallback() {
    Tell(mCallback);
}
