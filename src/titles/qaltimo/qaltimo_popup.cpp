/*
 * Shows one panel at a time and reports through a callback when it has closed. Wait opens a panel
 * and starts the timer, and a button or OnUpdate closes it by way of StopWaiting, which lets only
 * the first of them through. The free-spin banners don't wait for the player but run on fixed
 * times in a routine.
 */
#include "titles/qaltimo/qaltimo_popup.h"

#include "base/format.h"
#include "base/log.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kFreespinWinTime = 2.267f, kFreespinMoreTime = 2.5f;

}  // namespace

void CQaltimoPopup::OnWake() {
    mBigwin = InitWinPanel("PanelBigwin");
    mTotalwin = InitWinPanel("PanelTotalwin");
    mFreespin = CUIUtil::Show(Owner(), "PanelFreespin", false);
    CUIUtil::AddButtonListener(mFreespin.Get(), "ButtonStart", {this, [this] { CloseFreespin(); }});
    mFreespinMore = CUIUtil::Show(Owner(), "PanelFreespinMore", false);
    mFreespinWin = CUIUtil::Show(Owner(), "PanelFreespinWin", false);
    // A missing panel is only logged, since the methods that open panels go on without it.
    if (!mFreespin) LogError("free spin panel not found.");
    if (!mFreespinMore) LogError("freespin more window not found");
    if (!mFreespinWin) LogError("freespin win not found");
}

Object* CQaltimoPopup::InitWinPanel(const char* name) {
    Object* panel = CUIUtil::Show(Owner(), name, false);
    CUIUtil::AddButtonListener(panel, "ButtonShare", {this, [this] { CloseWin(true); }});
    CUIUtil::AddButtonListener(panel, "ButtonClose", {this, [this] { CloseWin(false); }});
    return panel;
}

void CQaltimoPopup::OnUpdate(float seconds) {
    // While no panel waits, the timer isn't even asked.
    if (!mWaiting || !mAutoClose.IsDue(seconds)) return;
    // Left alone, the free-spin panel starts the series and a win panel closes without sharing.
    if (mWaiting == mFreespin) return CloseFreespin();
    CloseWin(false);
}

void CQaltimoPopup::Wait(Object* panel) {
    mWaiting = panel;
    mAutoClose.Start();
    CUIUtil::Show(panel, true);
}

// Answers false when no panel was open.
bool CQaltimoPopup::StopWaiting() {
    if (!mWaiting) return false;
    CUIUtil::Show(mWaiting, false);
    // Cleared before the callers fire their callback, so the callback may open the next panel, and
    // a second click finds nothing to close.
    mWaiting = nullptr;
    PlayButton();
    return true;
}

// Wins

void CQaltimoPopup::OpenBigwin(int64_t winCredit, OnRequestResult5 callback) {
    OpenWin(mBigwin.Get(), winCredit, std::move(callback));
}

void CQaltimoPopup::OpenTotalwin(int64_t winCredit, OnRequestResult5 callback) {
    OpenWin(mTotalwin.Get(), winCredit, std::move(callback));
}

void CQaltimoPopup::OpenWin(Object* panel, int64_t winCredit, OnRequestResult5 callback) {
    // Answers before anything is stored, with the full credit, so the caller can go on.
    if (!panel) return callback.Fire(false, winCredit);
    mLastWinCredit = winCredit;
    mWinCallback = std::move(callback);
    CUIUtil::SetText(panel, "Text", Format("{0:n0}", winCredit));
    Wait(panel);
}

void CQaltimoPopup::CloseWin(bool share) {
    // Both win panels share one callback and one credit, those of the last panel opened.
    if (StopWaiting()) mWinCallback.Fire(share, mLastWinCredit);
}

// Free spins

void CQaltimoPopup::OpenFreespinWin(bool more, Callback<> callback) {
    mFreespinCallback = std::move(callback);
    StartRoutine(AnnounceFreespins(more));
}

Routine CQaltimoPopup::AnnounceFreespins(bool more) {
    if (mFreespinWin) {
        CUIUtil::Show(mFreespinWin, true);
        co_await Seconds(kFreespinWinTime);
        CUIUtil::Show(mFreespinWin, false);
    }
    // From here CloseFreespin fires the callback, so the routine must end without doing so.
    if (!more && mFreespin) co_return Wait(mFreespin.Get());
    if (more && mFreespinMore) {
        CUIUtil::Show(mFreespinMore, true);
        co_await Seconds(kFreespinMoreTime);
        CUIUtil::Show(mFreespinMore, false);
    }
    // Reached after the notice, which with the banner takes 2.267 + 2.5 = 4.767 seconds, or at
    // once if the panels are missing.
    mFreespinCallback.Fire();
}

void CQaltimoPopup::CloseFreespin() {
    if (StopWaiting()) mFreespinCallback.Fire();
}
