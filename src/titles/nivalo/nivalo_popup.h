#pragma once

#include "engine/ui/toggle.h"
#include "net/request_result.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// Nivalo's pay table and its own two popups: one claims a big win, a jackpot or a series' total, the other
// starts the free spins. A popup that the bundle lacks counts as closed at once.
class CNivaloPopup : public CSlotTitlePopup {
  public:
    enum WinMode { BIG_WIN_POPUP, JACKPOT_POPUP, TOTAL_POPUP, TAMBLOR_POPUP };
    void OpenBigwin(WinMode mode, int64_t credit, OnRequestResult5 onClosed);  // called with (share, credit)
    void OpenFreespin(Callback<> onClosed);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void Open(const Ref<Object>& panel);
    void Close(bool share);

    Ref<Object> mPopup, mFreespin;
    Ref<Toggle> mShare;  // It keeps its state from one opening to the next.

    Ref<Object> mOpen;  // one of the two
    AutoCloseTimer mAutoClose;
    int64_t mCreditValue = 0;
    OnRequestResult5 mBigwinCallback;
    Callback<> mFreeCallback;
};
