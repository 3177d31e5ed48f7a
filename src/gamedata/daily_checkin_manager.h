#pragma once

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// The daily check-in that opens the way from the lounge to the casino, and the free spin of the prize wheel.
class CDailyCheckinManager : public SessionData {
  public:
    static CDailyCheckinManager& GetInstance();

    // Succeeded, and today's check-in is open.
    void TestCheckIn(OnRequestResult3 callback);
    bool IsCheckinTested() const { return mCheckinTested; }
    bool IsOnCheckin() const { return mOnCheckin; }
    void SetCheckinOn(bool on) { mOnCheckin = on; }
    int GetCheckinType() const { return mCheckinType; }  // 0 the calendar, 1 and 2 the weekly reel

    void TestDailyWheel(OnRequestResult3 callback) { callback.Fire(false, false); }
    bool IsWheelTestReady() const { return false; }
    bool IsWheelOn() const { return false; }

    void Clear() override;

  private:
    bool mCheckinTested = false;
    bool mOnCheckin = false;
    int mCheckinType = 0;
    CallSlot<bool> mTestCheckin;
};
