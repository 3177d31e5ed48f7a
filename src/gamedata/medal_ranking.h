/*
 * Holds the medal ranking together with a timer that says when to load it again. Readiness follows
 * the timer and not the rows: when the time is over, the getters still give the old ranking until
 * a load or Clear replaces it.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"
#include "base/server_timer.h"
#include "net/request_result.h"
#include "net/server_call.h"

struct CAchievementRank {
    std::string userId;
    std::string userName;
    int64_t gameKey = 0;
    int medalCount = 0;
    int ranking = 0;

    static const RecordType kRecord;
};

struct CAchievementRankResult {
    std::vector<CAchievementRank> listRanking;
    // Stays 0 until a ranking is loaded, as does myMedal.
    int myRanking = 0;
    int myMedal = 0;

    static const RecordType kRecord;
};

// The ranking by medals. It is worth loading again after a while.
class MedalRanking {
  public:
    void LoadRanking(OnRequestResult1 callback);
    bool IsRankingWaiting() const { return mLoad.IsWait(); }
    bool IsRankingReady() const { return !mFresh.IsOver(); }
    int GetRankingUpdateCount() const { return mUpdateCount; }  // another one after each load
    int GetMyRanking() const { return mRanking.myRanking; }
    int GetMyRankingMedal() const { return mRanking.myMedal; }
    const std::vector<CAchievementRank>& GetRankers() const { return mRanking.listRanking; }

    void Clear();

  private:
    CAchievementRankResult mRanking;
    ServerTimer mFresh;
    // Compare it with a remembered value to notice that the rows were replaced.
    int mUpdateCount = 0;
    CallSlot<> mLoad;
};
