/*
 * Shows a win panel or a free spin panel and tells the caller when it closes. The opening methods
 * store the callback, then Open starts the timer; a button or the timer leads to Close, which
 * fires the callback that belongs to the panel. mOpen holds the state: while it is null, neither
 * the timer nor a click does anything.
 */
#include "titles/nivalo/nivalo_popup.h"

#include "base/number_util.h"
#include "foundation/ui_util.h"

namespace {

constexpr std::string_view kVariants[] = {"bigwin", "jackpot", "total", "jackpot"};  // by WinMode
constexpr float kPatience = 2;  // In automatic play they stay so many times as long as other popups.

}  // namespace

void CNivaloPopup::OnWake() {
    mPopup = CUIUtil::FindChild(Owner(), "PanelBigwin");
    mShare = CUIUtil::FindToggle(mPopup.Get(), "share");
    CUIUtil::AddButtonListener(mPopup.Get(), "claim", {this, [this] { Close(mShare && mShare->IsOn()); }});
    CUIUtil::Show(mPopup, false);

    mFreespin = CUIUtil::FindChild(Owner(), "PanelFree");
    CUIUtil::AddButtonListener(mFreespin.Get(), "start", {this, [this] { Close(false); }});
    CUIUtil::Show(mFreespin, false);
}

void CNivaloPopup::OnUpdate(float seconds) {
    // A frame of 0.02 s counts as 0.01, which doubles the wait. The timer never shares, whatever
    // the toggle says.
    if (mOpen && mAutoClose.IsDue(seconds / kPatience)) Close(false);
}

void CNivaloPopup::OpenBigwin(WinMode mode, int64_t credit, OnRequestResult5 onClosed) {
    if (!mPopup) return onClosed.Fire(false, credit);
    mBigwinCallback = std::move(onClosed);
    mCreditValue = credit;
    Open(mPopup);
    CUIUtil::SetText(mPopup.Get(), "Text", CNumberUtil::GetNumber(credit));
    // The names are compared by text, since "jackpot" stands there twice: by position, its second
    // entry would hide again what the first had shown.
    for (auto variant : kVariants)
        CUIUtil::Show(mPopup.Get(), variant, variant == kVariants[mode]);
    CUIUtil::Show(mPopup.Get(), "bg_ani/Hero/Yeti", mode != TAMBLOR_POPUP);
    CUIUtil::Show(mPopup.Get(), "bg_ani/Hero/Tamblor", mode == TAMBLOR_POPUP);
    for (auto moved : {kVariants[mode], std::string_view("bg_ani")})
        CUIUtil::PlayState(mPopup->Find(moved), "start");
}

void CNivaloPopup::OpenFreespin(Callback<> onClosed) {
    if (!mFreespin) return onClosed.Fire();
    mFreeCallback = std::move(onClosed);
    Open(mFreespin);
    for (const char* moved : {"freespin", "start"})
        CUIUtil::PlayState(mFreespin->Find(moved), "start");
}

void CNivaloPopup::Open(const Ref<Object>& panel) {
    mOpen = panel;
    mAutoClose.Start();
    CUIUtil::Show(mOpen, true);
}

void CNivaloPopup::Close(bool share) {
    if (!mOpen) return;
    bool isWin = mOpen == mPopup;
    PlayButton();
    CUIUtil::Show(mOpen, false);
    // This is cleared before the callback, which may open a panel again; done afterwards, it would
    // wipe out that new one.
    mOpen = nullptr;
    if (isWin) return mBigwinCallback.Fire(share, mCreditValue);
    mFreeCallback.Fire();
}
