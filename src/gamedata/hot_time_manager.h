#pragma once

#include "net/request_result.h"
#include "net/session_scope.h"

// Times of better wins, and the shop's short offers.
class CHotTimeManager : public SessionData {
  public:
    static constexpr int HT_NONE = 0, HT_BRIMSEL = 1, HT_MULTIPLIER = 2;

    static CHotTimeManager& GetInstance();

    // The player's own hot time.
    void LoadUserHotTimeInfo(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsUserHotTimeReady() const { return false; }
    bool IsUserHotTimeEnabled() const { return false; }  // one runs
    int GetUserHottimeInfo() const { return HT_NONE; }
    float GetHotTimeRemainedTime() const { return 0; }   // seconds
    int GetHotTimeBonusPer() const { return 0; }         // the multiplier, or percent
    float GetUserBrimselBonusPer() const { return -1; }  // percent; sent with every spin
    void DisableHotTime() {}

    // The shop's.
    void LoadShopHotTime(OnRequestResult1 callback, bool needCallback) {
        if (needCallback) callback.Fire(false);
    }
    bool IsShopHotTimeReady() const { return false; }
    bool IsSuperDeal1Enabled() const { return false; }
    bool IsSuperDeal2Enabled() const { return false; }
    int GetSuperDealRemainedTime() const { return 0; }  // seconds

    void Clear() override {}
};
