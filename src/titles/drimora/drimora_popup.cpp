/*
 * Shows the notice of re-spins for a set time, then fires the callback so that the game can go on.
 */
#include "titles/drimora/drimora_popup.h"

#include "foundation/ui_util.h"

namespace {

constexpr float kFirstNotice = 2, kLaterNotice = 1.5f;

}  // namespace

void CDrimoraPopup::OnWake() {
    mFreespin = CUIUtil::Show(Owner(), "PanelFreespin", false);
}

void CDrimoraPopup::OpenFreespin(bool isMore, Callback<> onClosed) {
    if (!mFreespin) return onClosed.Fire();
    mFreeCallback = std::move(onClosed);
    mTimeLeft = isMore ? kLaterNotice : kFirstNotice;
    CUIUtil::Show(mFreespin, true);
}

void CDrimoraPopup::OnUpdate(float seconds) {
    // Zero or less means that no notice is open. This also keeps the callback from firing again on
    // later frames.
    if (mTimeLeft <= 0) return;
    mTimeLeft -= seconds;
    if (mTimeLeft > 0) return;
    CUIUtil::Show(mFreespin, false);
    mFreeCallback.Fire();
}
