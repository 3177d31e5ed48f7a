#pragma once

#include "titles/kit/points/points_popup.h"

// Vossel's popups: besides the choice of free spins, and in place of the app's own, what a great win, a
// jackpot or a series has won.
class CVosselPopup : public CPointsPopup {
  public:
    CVosselPopup() : CPointsPopup({"ButtonStart1", "ButtonStart2", "ButtonStart3"}) {}
    void OpenBigWin(int64_t credit, int64_t multi, Callback<> onClosed);
    void OpenJackpot(int jackpotMode, int64_t credit, Callback<> onClosed);
    void OpenTotalwin(int64_t credit, Callback<> onClosed);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void OpenWin(const char* page, const char* text, int64_t credit, Callback<> onClosed);
    void OnClickWinClose();

    Ref<Object> mWinPopup;
    bool mPopupVisible = false;
    AutoCloseTimer mAutoClose;
    Callback<> mOnWinClosed;
};
