#pragma once

#include <array>

#include "gamedata/checkin_info.h"
#include "net/reward.h"
#include "shell/panel_types.h"
#include "social/panel_request.h"

// The check-in calendar: four weeks of a reward a day. It takes today's reward by itself, and makes room for
// the golden wheel when that is the reward. Closing it opens the way to the casino.
class CCheckinPopup : public CheckinPanel {
  public:
    CCheckinPopup();
    void Open(bool autoPopup) override;
    void Close() override;
    void OnGoldenWheelOpened(bool visible) override;

  protected:
    void OnWake() override;

  private:
    static constexpr int kWeeks = 4, kDays = 7;

    void TakeInfo();
    void TestCheckin();
    Routine CheckIn();
    void OnCheckinResult(bool success);
    Routine GiveReward();
    void OnGetBonus();

    void ShowWeek(int week);
    void MarkDay(int day, bool isChecked, bool isToday);
    void OnClickWeek(int week);
    void EnableWheelMode(bool enabled);

    PanelRequest mRequest;
    CCheckinInfo mInfo;  // the last check-in
    std::array<Ref<Object>, kWeeks> mWeeks;
    std::array<Ref<Object>, kDays> mSelected, mLines;
    int mToday = -1;  // counts from 0; below 0 while none is to be marked
    bool mCanClose = false;
    bool mOnWheelMode = false;
    Reward mReward;  // today's, until it is shown
};
