#pragma once

#include <string>

#include "net/request_result.h"
#include "net/server_call.h"

// Presents without a screen of their own, rubies spent, and words to the support.
class SmallRewards {
  public:
    void GetWelcomeReward(OnReward callback);
    void GetLevelUpCoin(OnReward callback);
    bool IsWatingLevelupCoin() const { return mLevelupCoin.IsWait(); }

    // A code from a push message. The second value says that the server never answered: it may be sent again.
    void RequestSDCDReward(const std::string& code, OnRequestResult3 callback);
    void UpdateStarterPack(int status, OnRequestResult1 callback);
    void CheckAllin(OnRequestResult8 callback);  // the answer as it came
    void CheckLike(OnRequestResult3 callback);   // succeeded, and the present for a "like" is still there
    void GetLikeReward(OnRequestResult1 callback);

    // Pays with rubies. The serial makes sure that it happens once.
    void SpendRuby(int64_t serial, int spendType, int count, OnRequestResult1 callback);
    bool CheckRubySpend() const { return mSpendRuby.IsWait(); }

    void SendSupportMsg(const std::string& email, const std::string& message, OnRequestResult1 callback);
    bool IsWatingSupport() const { return mSupport.IsWait(); }
    void SendStringLog(const std::string& log);  // dropped while one is on its way

  private:
    CallSlot<Reward> mWelcome, mLevelupCoin;
    CallSlot<bool> mCode, mCheckLike;
    CallSlot<CJSONMng2> mAllin;
    CallSlot<> mStarter, mLike, mSpendRuby, mSupport, mStringLog;
};
