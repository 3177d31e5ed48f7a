/*
 * Loads the medal ranking and decides how long it counts as fresh. A good answer replaces the
 * rows, starts the timer and raises the update count, in that order; a failed one changes none of
 * them. The length of the list sets the time.
 */
#include "gamedata/medal_ranking.h"

#include "net/url_info.h"

namespace {

constexpr size_t kManyRows = 50;
constexpr int kFreshTime = 60, kFreshTimeOfMany = 300;

}  // namespace

const RecordType CAchievementRank::kRecord{"CAchievementRank",
                                           {{"userId", &CAchievementRank::userId},
                                            {"userName", &CAchievementRank::userName},
                                            {"gameKey", &CAchievementRank::gameKey},
                                            {"medalCount", &CAchievementRank::medalCount},
                                            {"ranking", &CAchievementRank::ranking}}};

const RecordType CAchievementRankResult::kRecord{"CAchievementRankResult",
                                                 {{"listRanking", &CAchievementRankResult::listRanking},
                                                  {"myRanking", &CAchievementRankResult::myRanking},
                                                  {"myMedal", &CAchievementRankResult::myMedal}}};

void MedalRanking::LoadRanking(OnRequestResult1 callback) {
    static constexpr CallSpec kLoad{.path = CURLInfo::URL_ACH_RANKING};
    mLoad.Call(kLoad, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto ranking = answer.Map<CAchievementRankResult>();
        if (!ranking) return false;
        mRanking = std::move(*ranking);
        // A list of 50 rows gets 300, one of 49 only 60, so a short list is due again sooner.
        mFresh.Start(mRanking.listRanking.size() >= kManyRows ? kFreshTimeOfMany : kFreshTime);
        ++mUpdateCount;
        return true;
    });
}

// mUpdateCount is left alone, so a count seen earlier doesn't come back with a different ranking.
void MedalRanking::Clear() {
    mRanking = {};
    mFresh.Stop();
}
