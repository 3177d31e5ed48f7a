#include "gamedata/daily_checkin_manager.h"

#include "net/url_info.h"

CDailyCheckinManager& CDailyCheckinManager::GetInstance() {
    static CDailyCheckinManager instance;
    return instance;
}

void CDailyCheckinManager::TestCheckIn(OnRequestResult3 callback) {
    static const CallSpec kTest{.path = CURLInfo::URL_TEST_CHECKIN, .seesFailures = true};
    mTestCheckin.Call(kTest, {}, std::move(callback), [this](ServerAnswer& answer) -> CallResult<bool> {
        mCheckinTested = answer.IsSucceeded();
        mOnCheckin = mCheckinTested && answer.json.GetInt("chkToday", -1) == 0;
        if (!mCheckinTested) return kFailed;
        mCheckinType = answer.json.GetInt("ct", 0);
        return mOnCheckin;
    });
}

void CDailyCheckinManager::Clear() {
    mCheckinTested = false;
    mOnCheckin = false;
    mCheckinType = 0;
}
