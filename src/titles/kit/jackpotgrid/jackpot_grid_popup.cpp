/*
 * Shows one of three panels at a time: the jackpot, the award of free spins or the notice of more.
 * mOpen holds the one that shows and tells OnUpdate which way of closing applies. Opening stores
 * the callback, fills in the texts and starts the timers; a button, automatic play or the notice's
 * own time closes the panel. The callback fires last, after mOpen is cleared, so it may open the
 * next panel.
 */
#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"

void CJackpotGridPopup::OnWake() {
    InitJackpot();
    // The names must not be null, since their first character is read. A panel without a name
    // stays null, which makes OpenFreespin answer false.
    if (*mStyle.freespins) {
        mFreespin = CUIUtil::FindChild(Owner(), mStyle.freespins);
        CUIUtil::AddButtonListener(mFreespin.Get(), mStyle.start, {this, [this] { CloseFreespin(); }});
    }
    if (*mStyle.more) mMore = CUIUtil::FindChild(Owner(), mStyle.more);
    for (auto& panel : {mJackpot, mFreespin, mMore})
        CUIUtil::Show(panel, false);
}

void CJackpotGridPopup::InitJackpot() {
    mJackpot = CUIUtil::FindChild(Owner(), mStyle.panel);
    mShare = CUIUtil::FindToggle(mJackpot.Get(), "ToggleShare");
    if (mStyle.sounds == JackpotSounds::ClaimAndShare)
        CUIUtil::AddToggleListener(mJackpot.Get(), "ToggleShare", {this, [this](bool) { PlayButton(); }});
    CUIUtil::AddButtonListener(mJackpot.Get(), mStyle.claim, {this, [this] { OnClickClaim(); }});
    if (*mStyle.close)
        CUIUtil::AddButtonListener(mJackpot.Get(), mStyle.close, {this, [this] { CloseJackpot(false); }});
}

void CJackpotGridPopup::OnClickClaim() {
    if (mStyle.sounds != JackpotSounds::None) PlayButton();
    // A panel without the toggle claims without sharing.
    CloseJackpot(mShare && mShare->IsOn());
}

void CJackpotGridPopup::OnUpdate(float seconds) {
    if (!mOpen) return;
    // The notice runs out by its own time in any kind of play; the other two panels close by
    // themselves only when mAutoClose is due.
    if (mOpen == mMore) {
        mNoticeTime -= seconds;
        if (mNoticeTime <= 0) CloseFreespin();
    } else if (mAutoClose.IsDue(seconds)) {
        if (mOpen == mJackpot) return ClaimAutomatically();
        CloseFreespin();
    }
}

void CJackpotGridPopup::OpenJackpot(int symbols, int64_t credit, OnRequestResult5 onClosed) {
    mOnJackpotClosed = std::move(onClosed);
    mLastCredit = credit;
    // With ShareToggle::Kept the toggle stays as the player left it at the last jackpot.
    if (mShare && mStyle.share == ShareToggle::Reset) mShare->SetOn(false);
    ShowSymbolCount(symbols);
    CUIUtil::SetText(mJackpot.Get(), mStyle.credit, CNumberUtil::GetNumber(credit));
    mAutoClose.Start();
    mOpen = mJackpot;
    CUIUtil::Show(mOpen, true);
    OnJackpotOpened();
}

void CJackpotGridPopup::ShowSymbolCount(int symbols) {
    constexpr int kFewestSymbols = 5;
    if (*mStyle.count) CUIUtil::SetText(mJackpot.Get(), mStyle.count, std::to_string(symbols));
    if (!*mStyle.headline) return;
    // Every headline is set, not just the fitting one, because an earlier jackpot may have left
    // another visible. For 7 symbols the one for 7 shows and those for 5, 6, 8 and 9 hide; a
    // number above mostSymbols shows none.
    for (int count = kFewestSymbols; count <= mStyle.mostSymbols; count++)
        CUIUtil::Show(mJackpot.Get(), Format(mStyle.headline, count), count == symbols);
}

void CJackpotGridPopup::ShowJackpotName(std::span<const char* const> names, int pool) {
    // Pool 2 shows names[1]; pool 0 hides them all.
    for (int i = 0; i < int(names.size()); i++)
        CUIUtil::Show(mJackpot.Get(), names[size_t(i)], i == pool - 1);
}

void CJackpotGridPopup::CloseJackpot(bool share) {
    // A second click, or a claim after the panel has closed, ends here, so the callback fires once
    // for each opening.
    if (mOpen != mJackpot) return;
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    mOnJackpotClosed.Fire(share, mLastCredit);
}

bool CJackpotGridPopup::OpenFreespin(bool more, int count, Callback<> onClosed) {
    const Ref<Object>& panel = more ? mMore : mFreespin;
    // This comes before any state changes, so the caller can still open another popup instead.
    if (!panel) return false;
    mOnFreespinClosed = std::move(onClosed);
    ShowFreespinCount(panel.Get(), more, count);
    mAutoClose.Start();
    // Both panels set this time, but OnUpdate counts it down only for the notice.
    mNoticeTime = mStyle.moreTime;
    mOpen = panel;
    CUIUtil::Show(mOpen, true);
    return true;
}

void CJackpotGridPopup::ShowFreespinCount(Object* panel, bool, int count) {
    CUIUtil::SetText(panel, "freespinCount", std::to_string(count));
}

void CJackpotGridPopup::CloseFreespin() {
    CUIUtil::Show(mOpen, false);
    mOpen = nullptr;
    mOnFreespinClosed.Fire();
}
