/*
 * Asks the server whether today's check-in and free wheel spin are open, then claims the one or
 * spins the other. The wheel test brings the serial that a free spin is sent with, while paid
 * spins go without one. Every spin request is built by DescribeSpin and read by ReadSpins, so the
 * three kinds differ just in their arguments. The flags hold for the current day, which is why
 * some steps look at whether an answer belongs to an old one.
 */
#include "gamedata/daily_checkin_manager.h"

#include <algorithm>

#include "gamedata/friend_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/tivanne_manager.h"
#include "net/url_info.h"

namespace {

// Failures reach the step too, so that it can reset the flags.
constexpr CallSpec kTestCheckin{.path = CURLInfo::URL_TEST_CHECKIN, .seesFailures = true};
constexpr CallSpec kCheckin{.path = CURLInfo::URL_CHECKIN, .seesFailures = true, .carriesValue = true};
// Having no free spin is also an answer, so any return code will do.
constexpr CallSpec kTestWheel{.path = CURLInfo::URL_TEST_WHEEL, .succeeds = IsAnyRet, .seesFailures = true};
constexpr CallSpec kSerial{.path = CURLInfo::URL_WHEEL_SERIAL};
// The game key is left out here because DescribeSpin adds it itself.
constexpr CallSpec kSpin{.path = CURLInfo::URL_WHEEL, .keys = SessionKeys::NoGameKey, .carriesValue = true};

// Both wheels' answers have a result only with this word.
bool HasResult(const ServerAnswer& answer) {
    return answer.ret == 0 && answer.json.TestString("msg", "SUCCESS");
}

// Other types, such as a wheel, give an empty reward, and the caller has to look at the type. So
// does a missing entry: with index 52 and count 0 the day is 52 - 53 + 1 = 0, and the code becomes
// 0.
Reward GetCheckinReward(const CCheckinInfo& info) {
    if (info.GetRewardCode() == CUserDailyBonus::TYPE_COIN) return Reward(info.GetRewardValue());
    return Reward(0, info.GetRewardCode() == CUserDailyBonus::TYPE_RUBY ? info.GetRewardValue() : 0);
}

// Returns the info so that a caller can add more, as the order number of a bought spin.
CallInfo DescribeSpin(int64_t serial, int itemCode, int spinType, bool isVipWheel) {
    CallInfo info{{"cc", spinType}, {"fc", CFriendManager::GetInstance().GetFriendCount()}};
    info.AddGameKey();
    return info.Add("vw", isVipWheel ? 1 : 2).Add("ic", itemCode).Add("sr", serial);
}

// An item that isn't one of the two series counts as a single spin.
size_t CountSpins(int itemCode) {
    return itemCode == ITEM_WHEEL_8 ? 8 : itemCode == ITEM_WHEEL_4 ? 4 : 1;
}

// The step that takes so many rows of the answer at most.
auto ReadSpins(size_t count) {
    return [count](ServerAnswer& answer) -> CallResult<std::vector<WheelSpin>> {
        auto result = HasResult(answer) ? answer.Map<CWheelResult>() : std::nullopt;
        // An answer without rows fails as well, so a success has at least one spin.
        if (!result || result->ufblist.empty()) return kFailed;
        std::vector<WheelSpin> spins;
        // Eight bought spins with five rows give five; rows beyond the count are ignored.
        for (size_t i = 0; i < std::min(count, result->ufblist.size()); ++i) {
            CUserFreeCoinInfo& row = result->ufblist[i];
            // Read again from the raw row with the same index, to go through GetAmount. It must
            // happen before the row is copied into the result.
            row.totalbonus = CJSONMng2(answer.json.GetNode("ufblist").At(i)).GetAmount("totalbonus");
            spins.push_back({row, Reward(row.totalbonus)});
        }
        return spins;
    };
}

}  // namespace

CDailyCheckinManager& CDailyCheckinManager::GetInstance() {
    static CDailyCheckinManager instance;
    return instance;
}

void CDailyCheckinManager::TestCheckIn(OnRequestResult3 callback) {
    mTestCheckin.Call(kTestCheckin, {}, std::move(callback),
                      [this](ServerAnswer& answer) -> CallResult<bool> {
                          // Comes first, so that yesterday's answer leaves today's flags alone.
                          if (answer.isOfOldDay) return kFailed;
                          mCheckinTested = answer.IsSucceeded();
                          // Open only when the server says 0. A missing field or a failed test
                          // closes it.
                          mOnCheckin = mCheckinTested && answer.json.GetInt("chkToday", -1) == 0;
                          if (!mCheckinTested) return kFailed;
                          mCheckinType = answer.json.GetInt("ct", 0);
                          // With the weekly reel, the same answer carries the data for it.
                          if (mCheckinType == 1 || mCheckinType == 2)
                              CTivanneManager::GetInstance().RestoreQuorrinData(answer.json);
                          return mOnCheckin;
                      });
}

void CDailyCheckinManager::RequestDayCheckin(OnCheckinResult callback) {
    using Result = CallResult<const CCheckinInfo*, Reward>;
    mCheckin.Call(kCheckin, {}, std::move(callback), [this](ServerAnswer& answer) {
        // The callback still gets the earlier entry, or null, with an empty reward.
        if (!answer.IsSucceeded()) return Result::Failed(GetCheckinInfo(), {});
        mCheckinInfo = answer.Map<CCheckinInfo>();
        if (!mCheckinInfo) return Result(kFailed);
        const CJSONMng2 bonus(answer.json.GetNode("userDailyinfo"));
        // The record table doesn't fill the count, and GetCheckinReward below needs it.
        mCheckinInfo->userDailyinfo.fb_count = bonus.GetAmount("fb_count");
        // A claim answered for the old day must not close the new day's check-in.
        if (!answer.isOfOldDay) mOnCheckin = false;
        // The pointer leads into this manager, so it holds until the next claim's answer or Clear.
        return Result(GetCheckinInfo(), GetCheckinReward(*mCheckinInfo));
    });
}

void CDailyCheckinManager::TestDailyWheel(OnRequestResult3 callback) {
    mTestWheel.Call(kTestWheel, {}, std::move(callback), [this](ServerAnswer& answer) -> CallResult<bool> {
        mWheelTestReady = answer.IsSucceeded();
        if (!mWheelTestReady) return kFailed;
        mIsWheelOn = HasResult(answer);
        // The serial is replaced only when there is a free spin; otherwise the earlier one stays.
        if (mIsWheelOn) mWheelSerial = answer.json.GetLong("sr", -1);
        return mIsWheelOn;
    });
}

void CDailyCheckinManager::RequestWheelSerial(OnRequestResult5 callback) {
    mSerial.Call(kSerial, {}, std::move(callback),
                 [](ServerAnswer& answer) { return answer.json.GetLong("sr", -1); });
}

void CDailyCheckinManager::RequestWheelSpin(int64_t wheelSerial, int spinType, bool isVipWheel,
                                            OnWheelSpins callback) {
    // A free spin names no item and takes the first row alone.
    mSpin.Call(kSpin, DescribeSpin(wheelSerial, 0, spinType, isVipWheel), std::move(callback), ReadSpins(1));
}

void CDailyCheckinManager::RequestBoughtWheelSpin(const std::string& orderNumber, int itemCode,
                                                  OnWheelSpins callback) {
    // The order number identifies the purchase, so serial and item are sent as -1 and 0. The item
    // code is used here only to tell how many rows to take.
    mBoughtSpins.Call(kSpin, DescribeSpin(-1, 0, WHEEL_DAILY, false).Add("request_id", orderNumber),
                      std::move(callback), ReadSpins(CountSpins(itemCode)));
}

void CDailyCheckinManager::RequestVipWheelSpin(int itemCode, OnWheelSpins callback) {
    // Here the server gets the item code itself. Both paid kinds share a slot, so
    // IsWaitingBoughtSpins covers either.
    mBoughtSpins.Call(kSpin, DescribeSpin(-1, itemCode, WHEEL_VIP_BOUGHT, true), std::move(callback),
                      ReadSpins(CountSpins(itemCode)));
}

void CDailyCheckinManager::Clear() {
    // The wheel test has no check for an old day, so it is dropped here. The check-in test
    // recognises an old answer by itself and can go on.
    mTestWheel.Clear();
    mCheckinTested = mOnCheckin = false;
    mCheckinType = 0;
    mCheckinInfo.reset();
    mWheelTestReady = mIsWheelOn = false;
}
