#pragma once

#include <optional>
#include <string>

#include "gamedata/checkin_info.h"
#include "gamedata/wheel_result.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The daily check-in that opens the way from the lounge to the casino, the golden and the VIP wheel, and the
// serials by which the server pays a bonus game only once. A new day clears it, but not the serials; a test
// that is on its way then fails, and a claim or spin is still answered.
class CDailyCheckinManager : public SessionData {
  public:
    // After a failure the earlier one, or none.
    using OnCheckinResult = Callback<bool, const CCheckinInfo*, Reward>;
    using OnWheelSpins = Callback<bool, std::vector<WheelSpin>>;

    static constexpr int WHEEL_DAILY = 0, WHEEL_VIP_BOUGHT = 1, WHEEL_BONUS = 2;  // kinds of a spin

    static CDailyCheckinManager& GetInstance();

    // Succeeded, and today's check-in is open.
    void TestCheckIn(OnRequestResult3 callback);
    bool IsCheckinTested() const { return mCheckinTested; }
    bool IsOnCheckin() const { return mOnCheckin; }
    void SetCheckinOn(bool on) { mOnCheckin = on; }
    int GetCheckinType() const { return mCheckinType; }  // 0 the calendar, 1 and 2 the weekly reel

    void RequestDayCheckin(OnCheckinResult callback);
    const CCheckinInfo* GetCheckinInfo() const { return mCheckinInfo ? &*mCheckinInfo : nullptr; }

    // Succeeded, and today's free spin is there. It brings the serial for it.
    void TestDailyWheel(OnRequestResult3 callback);
    bool IsWheelTesting() const { return mTestWheel.IsWait(); }
    bool IsWheelTestReady() const { return mWheelTestReady; }
    bool IsWheelOn() const { return mIsWheelOn; }
    void SetWheelOn(bool on) { mIsWheelOn = on; }
    int64_t GetWheelSerial() const { return mWheelSerial; }
    void SetWheelSerial(int64_t serial) { mWheelSerial = serial; }  // -1: used

    // A fresh serial for a bonus game or wheel.
    void RequestWheelSerial(OnRequestResult5 callback);
    bool CheckWheelSerial() const { return mSerial.IsWait(); }

    void RequestWheelSpin(int64_t wheelSerial, int spinType, bool isVipWheel,
                          OnWheelSpins callback);  // a free one

    // A series of spins that was paid for: with money by this order, or with rubies.
    void RequestBoughtWheelSpin(const std::string& orderNumber, int itemCode, OnWheelSpins callback);
    void RequestVipWheelSpin(int itemCode, OnWheelSpins callback);
    bool IsWaitingBoughtSpins() const { return mBoughtSpins.IsWait(); }

    void Clear() override;

  private:
    bool mCheckinTested = false;
    bool mOnCheckin = false;
    int mCheckinType = 0;
    std::optional<CCheckinInfo> mCheckinInfo;

    bool mWheelTestReady = false;
    bool mIsWheelOn = false;
    int64_t mWheelSerial = 0;

    CallSlot<bool> mTestCheckin, mTestWheel;
    CallSlot<const CCheckinInfo*, Reward> mCheckin;
    CallSlot<int64_t> mSerial;
    CallSlot<std::vector<WheelSpin>> mSpin, mBoughtSpins;
};

}  // namespace GAMEDATA
