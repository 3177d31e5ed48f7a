#include "gamedata/daily_checkin_manager.h"

#include "gamedata/friend_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kTestCheckin{.path = CURLInfo::URL_TEST_CHECKIN, .seesFailures = true};
constexpr CallSpec kCheckin{.path = CURLInfo::URL_CHECKIN, .seesFailures = true};
constexpr CallSpec kTestWheel{.path = CURLInfo::URL_TEST_WHEEL, .succeeds = IsAnyRet, .seesFailures = true};
constexpr CallSpec kSerial{.path = CURLInfo::URL_WHEEL_SERIAL};
constexpr CallSpec kSpin{.path = CURLInfo::URL_WHEEL, .keys = SessionKeys::NoGameKey};

// Both wheels' answers have a result only with this word.
bool HasResult(const ServerAnswer& answer) {
    return answer.ret == 0 && answer.json.TestString("msg", "SUCCESS");
}

}  // namespace

CDailyCheckinManager& CDailyCheckinManager::GetInstance() {
    static CDailyCheckinManager instance;
    return instance;
}

void CDailyCheckinManager::TestCheckIn(OnRequestResult3 callback) {
    mTestCheckin.Call(kTestCheckin, {}, std::move(callback),
                      [this](ServerAnswer& answer) -> CallResult<bool> {
                          mCheckinTested = answer.IsSucceeded();
                          mOnCheckin = mCheckinTested && answer.json.GetInt("chkToday", -1) == 0;
                          if (!mCheckinTested) return kFailed;
                          mCheckinType = answer.json.GetInt("ct", 0);
                          if (mCheckinType == 1 || mCheckinType == 2)
                              CTivanneManager::GetInstance().RestoreQuorrinData(answer.json);
                          return mOnCheckin;
                      });
}

void CDailyCheckinManager::RequestDayCheckin(OnCheckinResult callback) {
    using Result = CallResult<const CCheckinInfo*>;
    mCheckin.Call(kCheckin, {}, std::move(callback), [this](ServerAnswer& answer) {
        if (!answer.IsSucceeded()) return Result::Failed(GetCheckinInfo());
        mCheckinInfo = answer.Map<CCheckinInfo>();
        if (!mCheckinInfo) return Result(kFailed);
        mOnCheckin = false;
        return Result(GetCheckinInfo());
    });
}

void CDailyCheckinManager::TestDailyWheel(OnRequestResult3 callback) {
    mTestWheel.Call(kTestWheel, {}, std::move(callback), [this](ServerAnswer& answer) -> CallResult<bool> {
        mWheelTestReady = answer.IsSucceeded();
        if (!mWheelTestReady) return kFailed;
        mIsWheelOn = HasResult(answer);
        if (mIsWheelOn) mWheelSerial = answer.json.GetLong("sr", -1);
        return mIsWheelOn;
    });
}

void CDailyCheckinManager::RequestWheelSerial(OnRequestResult5 callback) {
    mSerial.Call(kSerial, {}, std::move(callback),
                 [](ServerAnswer& answer) { return answer.json.GetLong("sr", -1); });
}

void CDailyCheckinManager::RequestWheelSpin(int64_t wheelSerial, const std::optional<std::string>& requestId,
                                            int itemCode, int spinType, bool isVipWheel,
                                            OnRequestResult1 callback) {
    CallInfo info{{"cc", spinType}, {"fc", CFriendManager::GetInstance().GetFriendCount()}};
    info.AddGameKey();
    info.Add("vw", isVipWheel ? 1 : 2).Add("ic", itemCode).Add("sr", wheelSerial);
    if (requestId) info.Add("request_id", *requestId);
    mSpin.Call(kSpin, info, std::move(callback), [this](ServerAnswer& answer) {
        if (!HasResult(answer)) return false;
        mWheelResult = answer.Map<CWheelResult>();
        return mWheelResult.has_value();
    });
}

void CDailyCheckinManager::Clear() {
    mTestCheckin.Clear();
    mCheckin.Clear();
    mTestWheel.Clear();
    mSpin.Clear();
    mCheckinTested = mOnCheckin = false;
    mCheckinType = 0;
    mCheckinInfo.reset();
    mWheelTestReady = mIsWheelOn = false;
    mWheelResult.reset();
}
