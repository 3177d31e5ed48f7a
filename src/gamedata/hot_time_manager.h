#pragma once

#include <array>
#include <vector>

#include "base/server_timer.h"
#include "gamedata/shop_hot_time.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// Times of better wins, the items that start them, and the shop's two super deals.
class CHotTimeManager : public SessionData {
  public:
    static constexpr int HT_NONE = 0, HT_BRIMSEL = 1, HT_MULTIPLIER = 2;

    static CHotTimeManager& GetInstance();

    // The player's own hot time.
    void LoadUserHotTimeInfo(OnRequestResult1 callback);
    void StartHotTime(int type, int itemCode, OnRequestResult1 callback);  // a kind of CShopHotTimeInfo
    bool IsStartingHotTime() const { return mStart.IsWait(); }
    bool IsUserHotTimeReady() const { return mUserHotTimeReady; }
    bool IsUserHotTimeEnabled() const { return mHotTimeMode != HT_NONE && !mHotTime.IsOver(); }
    int GetUserHottimeInfo() const { return mHotTimeMode; }
    float GetHotTimeRemainedTime() const { return float(mHotTime.Remaining()); }  // seconds
    int GetHotTimeBonusPer() const { return int(mHotTimeBonus); }  // the multiplier, or percent
    float GetUserBrimselBonusPer() const;  // percent, -1 without; sent with every spin
    void DisableHotTime() { mHotTimeMode = HT_NONE; }

    // More coins for a big win: what it brought beside the win itself. A claim names no single win, so
    // it is sent again only if the server has heard nothing of it; the phone keeps it
    // meanwhile, and it then books itself.
    void RequestHotTimeReward(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale,
                              OnReward callback);
    // The phone keeps a bonus from its big win on until it is claimed. One that its game or the app has left
    // behind is claimed unseen.
    void KeepBonus(int gameCode, int64_t totalBet, int64_t reward, int hotTimeScale);
    bool IsBonusKept() const;
    void ClaimKeptBonus(OnReward callback);  // fails when there is none
    void ResumeClaims();                     // what an earlier session of this account has left
    bool IsWatingReward() const { return mReward.IsWait(); }

    // The shop's offers.
    void LoadShopHotTime(OnRequestResult1 callback, bool needCallback);
    bool IsShopHotTimeReady() const { return mShopHotTimeReady; }
    bool IsShopHotTimeInfoLoading() const { return mLoadShop.IsWait(); }
    float GetShopHotTimeInfoRecvTime() const { return mShopRecvTime.GetSecond(); }  // seconds ago
    bool IsShopHotTimeOld() const;                                // or missing: a panel that opens loads them
    const CShopHotTimeInfo* FindShopHotTime(int itemCode) const;  // none while its window is closed
    const CShopHotTimeInfo* FindNewHotTime(int itemCode) const;   // nor while the player has one already
    int FindShopHotTimeType(int itemCode) const;                  // as PaidOrder::hotTimeType

    bool IsSuperDeal1Enabled() const { return !mSuperDeals[0].IsOver(); }
    bool IsSuperDeal2Enabled() const { return !mSuperDeals[1].IsOver(); }
    int GetSuperDealRemainedTime() const;  // seconds, of the first open one
    void ClearSuperDeal1() { mSuperDeals[0].Stop(); }
    void ClearSuperDeal2() { mSuperDeals[1].Stop(); }

    void Clear() override;

  private:
    void Claim(const Json& bonus, OnReward callback);
    void ClaimLater(const Json& bonus);
    void ClaimFirstUnsent();
    void TakeHotTime(const CJSONMng2& json);

    int mHotTimeMode = HT_NONE;
    float mHotTimeBonus = 0;
    ServerTimer mHotTime;
    bool mUserHotTimeReady = false;

    std::vector<CShopHotTimeInfo> mHotTimeList;
    std::array<ServerTimer, 2> mSuperDeals;
    CMyTime mShopRecvTime;
    bool mShopHotTimeReady = false;

    CallSlot<> mLoadUser, mStart, mLoadShop;
    int mRefusals = 0;  // of claims, since the last that was paid
    CallSlot<Reward> mReward;
};

}  // namespace GAMEDATA
