#pragma once

#include <vector>

#include "base/my_time.h"
#include "gamedata/achievement_answers.h"
#include "gamedata/medal_ranking.h"
#include "gamedata/progress_book.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The player's achievements, medals and daily missions. Games and panels count their events here; every few
// seconds a report takes them to the server, which confirms them. Rewards are claimed by hand.
class CAchievementManager : public SessionData, public AchievementCodes, public MedalRanking {
  public:
    // The code that was claimed, and its coins. Medals are counted here.
    using OnGetCallback = Callback<bool, int, Reward>;

    static CAchievementManager& GetInstance();

    void LoadAchievementInfo(OnRequestResult1 callback);
    bool IsReady() const { return mIsReady; }
    bool IsWaitData() const { return mLoad.IsWait(); }
    void Update();  // each frame

    // Events.
    void OnSpinMaster();
    void OnFreeGame(int count);
    void OnBigWin() { Count(AC_BIGWIN, 1); }
    void OnPurchase(int amount) { Count(AC_PURCHASE, amount); }
    void OnAllIn() { Count(AC_ALLIN, 1); }
    void OnGetWin(int64_t credit) { Count(AC_COLLECTOR, credit); }
    void OnMissionStarted(int missionCode) { CountMission(missionCode, 1); }

    // Achievements.
    const CAchievementInfo* FindAchievement(int code) const { return mAchievements.FindInfo(code); }
    std::vector<CUserAchievement>& GetUserAchievements() { return mAchievements.rows; }
    CUserAchievement* FindUserAchievement(int code) { return mAchievements.Find(code); }
    int FindCompletedAchievementCount() const;  // with a reward to take
    void SortAchievement();
    std::vector<int> GetBestUserAchievement();  // codes of the first five that are still open
    void GetAchievementReward(int achievementCode, OnGetCallback callback);
    bool IsWatingGet() const { return mGetReward.IsWait(); }
    int GetCurrentMedalCount() const { return mMedalCount; }

    // The day's missions.
    static constexpr int MISSION_ALL = -1;  // stands for the reward after the last one
    int GetMissionSerial() const { return mMissionSerial; }
    void ResetMission(int serial);  // a new set
    const CAchievementInfo* FindMissionInfoByCode(int code) const { return mMissions.FindInfo(code); }
    std::vector<CUserDailyMission>& GetUserDailyMissions() { return mMissions.rows; }
    int GetUserDailyMissionCount() const { return int(mMissions.rows.size()); }
    int GetClaimableMissionCount() const;
    int GetCompletedMissionCount() const;
    bool IsMissionCompletedRewardEnabled() const { return mMissionCompletedReward; }
    void SortUserDailyMissionList();
    void GetMissionReward(int missionCode, OnGetCallback callback);
    bool IsWatingGetMR() const { return mGetMissionReward.IsWait(); }

    // Told after the server has confirmed something, and after a new set of missions.
    void SetUpdateCallbackMini(OnRequestResult1 listener) { mUpdateCallbackMini = std::move(listener); }
    void SetUpdateCallbackPop(OnRequestResult1 listener) { mUpdateCallbackPop = std::move(listener); }
    void SetMissionChangedCallback(OnRequestResult1 listener) { mMissionChanged = std::move(listener); }

    void Clear() override;

  private:
    bool Take(CAchievementLoadResult& result);
    void RefreshLevels();

    void Count(int code, int64_t amount);
    void CountMission(int code, int64_t amount);
    void Raise(int code, int64_t value);
    void CheckTotals();

    void Report();
    void OnReported(const ServerAnswer& answer);
    void TakeConfirmed(const CUpdateUserAchievementResult& result);
    void MarkTaken(int missionCode);

    ProgressBook<CUserAchievement> mAchievements;
    ProgressBook<CUserDailyMission> mMissions;
    bool mIsReady = false;
    int mMedalIdx = -1;
    int mMedalCount = 0;
    int mMissionSerial = 0;
    bool mMissionCompletedReward = false;

    int mLastTournamentWinCount = 0;  // as last reported
    int mLastVipLevel = 0;
    int mLastMedalCount = 0;
    bool mReserveUpdate = false;  // something has been counted
    CMyTime mSecond, mMinute, mLastReport;

    OnRequestResult1 mUpdateCallbackMini, mUpdateCallbackPop, mMissionChanged;
    CallSlot<> mLoad, mReport;
    CallSlot<int, Reward> mGetReward, mGetMissionReward;
};

}  // namespace GAMEDATA

inline CAchievementManager& Achievements() {
    return CAchievementManager::GetInstance();
}
