#pragma once

#include <deque>
#include <string_view>
#include <vector>

#include "base/my_time.h"
#include "base/server_timer.h"
#include "gamedata/tournament_ranking.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// The slot tournament: whether one runs, the ranking around the player, the points of his wins, and the
// prize. The tournament's panel drives it.
class CTournamentManager : public SessionData {
  public:
    static constexpr int TMS_IDLE = 0, TMS_RUNNING = 1, TMS_DISABLED = 2, TMS_ERROR = 3;

    static CTournamentManager& GetInstance();

    void CheckTournament(OnRequestResult2 callback);  // a state from above
    void LoadTMInfo(OnRequestResult1 callback);
    bool IsTournamentOn() const { return mTMOn; }
    bool IsTournamentDisabled() const { return mTMDisabled; }
    void SetTMStatus(bool on) { mTMOn = on; }

    // Of the running tournament, or until the next one.
    float GetRemainedTournamentTime() const { return float(mTime.Remaining()); }
    int GetTournamentId() const { return mTMId; }
    bool IsRunning(int tournamentId) const;
    int64_t GetTotalReward() const { return mTMReward; }

    // The ranking around the player.
    const std::vector<CTournamentRanking>& GetRankers() const { return mWindow; }
    int FindRankingUser(std::string_view userId) const;  // its row, or -1
    int GetMyRankingIndex() const;
    static CTournamentRanking InitDummyPlayer(int64_t score = 0);  // the player's own row, without a place

    // While the player takes part, every win's points go to the server, one report at a time. Those that it
    // has certainly not taken are sent again, also when he has left the machine.
    bool IsPlayerTMRunning() const { return mPlayerTMRunning; }
    void SetPlayerTournamentStatus(bool running) { mPlayerTMRunning = running; }
    void IncSpin() { ++mSpinCount; }
    void SetSpinCount(int count) { mSpinCount = count; }
    void UpdateScore(int64_t totalBet, int64_t score);
    void Update();  // each frame: sends what waits, or asks for news of a tournament that is played
    void SetUpdateResultCallback(OnRequestResult1 listener) { mUpdateResultCallback = std::move(listener); }

    // Afterwards. TournamentPrizes does both.
    void LoadFinalResult(int tournamentId,
                         OnRequestResult2 callback);  // the player's place, 0 without points
    void GetTMReward(int tournamentId, OnReward callback);
    bool IsEnding() const { return mLoadFinal.IsWait() || mGetReward.IsWait(); }
    int GetTotalWinCount() const { return mTotalWinCount; }
    void IncTotalWinCount() { ++mTotalWinCount; }

    void Clear() override;

  private:
    struct Score {
        int64_t totalBet = 0;
        int64_t points = 0;
    };
    void TakeInfo(const CJSONMng2& json, CMyTime sent);
    void TakeStanding(const CJSONMng2& json, CMyTime sent);
    void SendScore();
    void TakeScoreAnswer(const CJSONMng2& json, CMyTime sent);
    void Sort();

    bool mTMOn = false;
    bool mTMDisabled = false;
    int mTMId = -1;
    int64_t mTMReward = 0;
    ServerTimer mTime;
    TournamentTop mTop;
    std::vector<CTournamentRanking> mWindow;

    bool mPlayerTMRunning = false;
    int64_t mMyScore = 0;
    int mSpinCount = 0;
    std::deque<Score> mScores;  // still to be sent
    CMyTime mLastUpdateTime;
    OnRequestResult1 mUpdateResultCallback;

    int mTotalWinCount = 0;

    CallSlot<int> mCheck, mLoadFinal;
    CallSlot<> mLoadInfo, mSendScore;
    CallSlot<Reward> mGetReward;
};

}  // namespace GAMEDATA
