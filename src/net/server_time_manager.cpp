/*
 * Asks the server for its time and answers questions about the day from it. An accepted answer
 * sets the date, from which the present time is counted on, and the last second of that day.
 * Callers should look at IsValid first, since clearing resets just that flag and leaves the old
 * date in place.
 */
#include "net/server_time_manager.h"

#include "base/format.h"
#include "base/log.h"
#include "net/url_info.h"

namespace {

// Any "ret" reaches the step, which judges it itself and so can mark the time invalid after a
// refusal.
constexpr CallSpec kRequest{.path = CURLInfo::URL_SERVERTIME, .succeeds = IsAnyRet, .sessionErrors = false};

}  // namespace

CServerTimeManager& CServerTimeManager::GetInstance() {
    static CServerTimeManager instance;
    return instance;
}

void CServerTimeManager::RequestServerTime(OnRequestResult1 callback) {
    mRequest.Call(kRequest, CallInfo::Text("none"), std::move(callback), [this](ServerAnswer& answer) {
        // Take runs for a "ret" of 0 alone, so a refusal leaves the earlier date as it was.
        mIsValid = answer.ret == 0 && Take(answer.json.GetString("currentTime"));
        if (mIsValid) mMissionSerial = answer.json.GetInt("ms", -1);
        return mIsValid;
    });
}

bool CServerTimeManager::Take(const std::string& currentTime) {
    auto date = DateTime::Parse(currentTime);
    if (!date) {
        LogWarn(Format("CServerTimeManager : invalid server time info : {0}", currentTime));
        return false;
    }
    const DateTime::Parts day = date->Split();
    mServerDate.Set(*date);
    // The end of the received day, not a moment of the next one, so no month or year can overflow.
    mTomorrow = *DateTime::From(day.year, day.month, day.day, 23, 59, 59);
    LogInfo(Format("CServerTimeManager : current server time : {0}", currentTime));
    return true;
}

int64_t CServerTimeManager::GetRemainedTimeUntilTomorrow() const {
    // Received at 07:03:09 and asked at once, this gives 61010 seconds, which is 16:56:50.
    return static_cast<int64_t>(mTomorrow.SecondsSince(GetCurrentServerTime()));
}

ServerDate CServerTimeManager::GetToday() const {
    ServerDate today;
    today.Set(GetCurrentServerTime());
    return today;
}

bool CServerTimeManager::CheckLottoDrawingTime() const {
    const DateTime::Parts now = GetCurrentServerTime().Split();
    // The window crosses midnight and needs two halves: 23:55:00 to 23:59:59, and 0:00:00 to
    // 0:04:59.
    return (now.hour == 23 && now.minute >= 55) || (now.hour == 0 && now.minute < 5);
}

std::string CServerTimeManager::GetTomorrowString() const {
    const DateTime::Parts day = mTomorrow.Split();
    return Format("{0}-{1}-{2}", day.year, day.month, day.day);
}

void CServerTimeManager::Clear() {
    mIsValid = false;
}
