#pragma once

#include <span>

#include "engine/callback.h"
#include "engine/ui/toggle.h"
#include "net/request_result.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// The popups of the titles with jackpots on a grid: what a jackpot won, and where the layout has them, the
// free spins that are won ("PanelFreespin", which the player starts) and those won within a series
// ("PanelMoregames", a short notice).
class CJackpotGridPopup : public CSlotTitlePopup {
  public:
    void OpenJackpot(int symbols, int64_t credit, OnRequestResult5 onClosed);  // called with (share, credit)
    bool OpenFreespin(bool more, int count, Callback<> onClosed);              // false: it has none

  protected:
    // The wish to share is forgotten with each jackpot, or stays.
    explicit CJackpotGridPopup(bool keepsShare = false) : mKeepsShare(keepsShare) {}
    void OnWake() override;
    void OnUpdate(float seconds) override;

    void CloseJackpot(bool share);
    // Of the panel's children by these names only that of the pool shows; pools count from 1.
    void ShowJackpotName(std::span<const char* const> names, int pool);

  private:
    void CloseFreespin();

    Ref<Object> mJackpot, mFreespin, mMore;
    Ref<Toggle> mShare;
    bool mKeepsShare;

    Ref<Object> mOpen;  // one of the three
    AutoCloseTimer mAutoClose;
    float mNoticeTime = 0;
    int64_t mLastCredit = 0;
    OnRequestResult5 mOnJackpotClosed;
    Callback<> mOnFreespinClosed;
};
