#pragma once

#include "base/server_timer.h"
#include "net/request_result.h"
#include "net/server_call.h"

// Coins that can be collected once in a while, in the shop and in the lobby.
class TimeBonusService {
  public:
    void LoadShopBonus(OnRequestResult1 callback);
    bool IsShopBonusReady() const { return mReady && !mLoad.IsWait(); }
    int GetShopBonus() const { return mCredit; }                               // coins of the next one
    int GetShopBonusRemainedTime() const { return int(mPeriod.Remaining()); }  // below 1: it is there

    void RequestShopBonus(OnReward callback);
    bool IsWaitShopBonusResult() const { return mCollect.IsWait(); }

    void Clear();

  private:
    void StartPeriod(const CJSONMng2& json, int passed);

    bool mReady = false;
    int mCredit = 0;
    ServerTimer mPeriod;
    CallSlot<> mLoad;
    CallSlot<Reward> mCollect;
};
