#pragma once

#include "net/request_result.h"
#include "net/session_scope.h"

// The player's achievements and daily missions. Games and panels count their events here.
class CAchievementManager : public SessionData {
  public:
    static CAchievementManager& GetInstance();
    void Update() {}  // each frame

    void OnSpinMaster() {}
    void OnAllIn() {}
    void OnFreeGame(int /*count*/) {}
    void OnGetWin(int64_t /*credit*/) {}
    void OnBigWin() {}
    void OnPurchase(int /*amount*/) {}

    void LoadAchievementInfo(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsReady() const { return false; }
    bool IsWaitData() const { return false; }   // a load is on its way
    bool IsWatingGet() const { return false; }  // a reward is

    int GetMissionSerial() const { return -1; }
    void ResetMission(int /*serial*/) {}

    int GetClaimableMissionCount() const { return 0; }
    int GetCompletedMissionCount() const { return 0; }
    int GetUserDailyMissionCount() const { return 0; }
    int FindCompletedAchievementCount() const { return 0; }
    bool IsMissionCompletedRewardEnabled() const { return false; }

    void Clear() override {}
};
