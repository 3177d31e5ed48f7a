#pragma once

#include <cstdint>
#include <string>

#include "base/server_date.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The server's date and time, asked for once and counted on from there. The day's features run by it.
class CServerTimeManager : public SessionData {
  public:
    static CServerTimeManager& GetInstance();

    void RequestServerTime(OnRequestResult1 callback);
    bool IsValid() const { return mIsValid; }
    void ClearServerTime() { mIsValid = false; }

    int GetMissionSerial() const { return mMissionSerial; }
    DateTime GetCurrentServerTime() const { return mServerDate.Now(); }
    ServerDate GetToday() const;  // for a list of the day: it tells when another one has begun
    int GetServerDay() const { return mServerDate.Received().Split().day; }  // when it was received
    bool IsDiffrentDay() const { return mServerDate.IsOtherDay(); }

    int64_t GetRemainedTimeUntilTomorrow() const;  // seconds to 23:59:59, below 0 once the day has changed
    bool CheckLottoDrawingTime() const;            // five minutes around midnight, when the lottery is closed

    std::string GetServerTimeString() const { return GetCurrentServerTime().Text(); }  // 2021-01-05 07:03:09
    std::string GetTomorrowString() const;                                             // 2021-1-5

    void Clear() override;

  private:
    bool Take(const std::string& currentTime);

    ServerDate mServerDate;
    DateTime mTomorrow;
    int mMissionSerial = -1;
    bool mIsValid = false;
    CallSlot<> mRequest;
};

}  // namespace GAMEDATA
