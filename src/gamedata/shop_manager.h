#pragma once

#include <vector>

#include "base/my_time.h"
#include "base/server_date.h"
#include "gamedata/shop_item_info.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The shop's catalogue. Whatever sells for money loads it first and finds its items here.
class CShopManager : public SessionData {
  public:
    static CShopManager& GetInstance();

    // Screens that only watch IsReady pass `noCallback`, which leaves a waiting callback in its place.
    void LoadItem(OnRequestResult1 callback, bool noCallback);
    bool IsReady() const { return mIsReady && !IsLoading(); }
    bool IsLoading() const { return mLoad.IsWait(); }
    float GetPassedTime() const { return mRecvTime.GetSecond(); }  // seconds since the last answer
    const CShopItemInfo* GetItemByCode(int itemCode) const;

    void LoadTodayList(OnRequestResult1 callback);  // the day's bonus for each item
    bool IsTodayLoading() const { return mLoadToday.IsWait(); }
    // Another day's list is shown, and the server may count by the new one already.
    bool IsTodayUnsure() const { return !HasToday() && (IsTodayLoading() || mIsTodayLost); }
    bool HasToday() const { return mHasToday && !mToday.IsOtherDay(); }  // since the present catalogue came
    bool IsTodayOld() const;                                             // or missing

    void Clear() override;

  private:
    CShopManager();
    void TakeToday(const CShopTodayResult& result);

    std::vector<CShopItemInfo> mShopItems;
    bool mIsReady = false;
    bool mHasToday = false;
    bool mIsTodayLost = false;
    ServerDate mToday;  // when the list that is shown was asked for
    CMyTime mRecvTime, mTodayLoadTime;
    CallSlot<> mLoad, mLoadToday;
};

}  // namespace GAMEDATA
