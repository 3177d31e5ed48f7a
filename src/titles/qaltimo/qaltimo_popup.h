#pragma once

#include "engine/callback.h"
#include "engine/routine.h"
#include "net/request_result.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// Qaltimo's panels, in place of the app's overlay: what a big win or a series has won, and the award of free
// spins. A panel that the bundle lacks counts as closed at once, without sharing.
class CQaltimoPopup : public CSlotTitlePopup {
  public:
    // These two call back with the wish to share and the credit.
    void OpenBigwin(int64_t winCredit, OnRequestResult5 callback);
    void OpenTotalwin(int64_t winCredit, OnRequestResult5 callback);
    // Shows a banner. Then a first award waits for the player, and one within a series only shows a notice.
    void OpenFreespinWin(bool more, Callback<> callback);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    Object* InitWinPanel(const char* name);
    void OpenWin(Object* panel, int64_t winCredit, OnRequestResult5 callback);
    void CloseWin(bool share);
    Routine AnnounceFreespins(bool more);
    void CloseFreespin();
    void Wait(Object* panel);
    bool StopWaiting();

    Ref<Object> mBigwin, mTotalwin, mFreespinWin, mFreespin, mFreespinMore;
    Ref<Object> mWaiting;  // This panel waits for the player.
    AutoCloseTimer mAutoClose;
    int64_t mLastWinCredit = 0;
    OnRequestResult5 mWinCallback;
    Callback<> mFreespinCallback;
};
