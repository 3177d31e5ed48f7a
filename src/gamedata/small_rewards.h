#pragma once

#include <string>

#include "net/request_result.h"
#include "net/server_call.h"

// Presents without a screen of their own, and inquiries to the support.
class SmallRewards {
  public:
    void GetWelcomeReward(OnRequestResult5 callback);  // coins
    void GetLevelUpCoin(OnRequestResult2 callback);    // coins
    bool IsWatingLevelupCoin() const { return mLevelupCoin.IsWait(); }

    // A code from a push message. The second value says that the server never answered: it may be sent again.
    void RequestSDCDReward(const std::string& code, OnRequestResult3 callback);
    void UpdateStarterPack(int status, OnRequestResult1 callback);

    void SendSupportMsg(const std::string& email, const std::string& message, OnRequestResult1 callback);
    bool IsWatingSupport() const { return mSupport.IsWait(); }

  private:
    CallSlot<int64_t> mWelcome;
    CallSlot<int> mLevelupCoin;
    CallSlot<bool> mCode;
    CallSlot<> mStarter, mSupport;
};
