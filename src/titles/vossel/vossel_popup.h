#pragma once

#include "engine/callback.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// Vossel's popups: the choice between many free spins and better ones, and in place of the app's own what a
// great win, a jackpot or a series has won.
class CVosselPopup : public CSlotTitlePopup {
  public:
    void OpenFreespin(Callback<int> onChosen);  // with their number
    void OpenBigWin(int64_t credit, int64_t multi, Callback<> onClosed);
    void OpenJackpot(int jackpotMode, int64_t credit, Callback<> onClosed);
    void OpenTotalwin(int64_t credit, Callback<> onClosed);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void CloseFreespin(int gameCount);
    void OpenWin(const char* page, const char* text, int64_t credit, Callback<> onClosed);
    void OnClickWinClose();

    Ref<Object> mFreespin, mWinPopup;
    Ref<Object> mOpen;  // one of the two
    AutoCloseTimer mAutoClose;
    Callback<int> mOnChosen;
    Callback<> mOnWinClosed;
};
