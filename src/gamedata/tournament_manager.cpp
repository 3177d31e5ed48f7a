/*
 * Turns the server's answers about the slot tournament into the state its panel reads: id, clock,
 * prize, top three and the rows around the player. LoadTMInfo sets this up; afterwards wins enter
 * a queue in UpdateScore, and SendScore reports them one by one, with Update retrying or polling
 * from the frame loop. Answers to these reports refresh the standing and sort the rows again.
 * Tournaments in which the player has points are handed to TournamentPrizes, which calls back here
 * for the final result and the reward.
 */
#include "gamedata/tournament_manager.h"

#include <algorithm>

#include "gamedata/tournament_prizes.h"
#include "net/account_info.h"
#include "net/url_info.h"

namespace {

// Seconds since the last report: 3 between mere polls for news, 1 while points still wait in the
// queue.
constexpr float kUpdatePause = 3, kRetryPause = 1;
// These are values of ret, and their meaning depends on the call: 2 passes as success for the
// tournament info but means no result for the final one.
constexpr int kInfoDisabled = 3, kTournamentOver = -2, kNoResult = 2;

bool IsState(int ret) {
    return ret == 0 || ret == 1 || ret == 3;
}
bool IsInfo(int ret) {
    return ret == 0 || ret == 2 || ret == kInfoDisabled;
}
bool IsScoreTaken(int ret) {
    return ret == 0 || ret == kTournamentOver;
}

constexpr CallSpec kCheckTournament{.path = CURLInfo::URL_TMCHECK, .succeeds = IsState, .seesFailures = true};
constexpr CallSpec kLoadInfo{.path = CURLInfo::URL_TMINFO, .succeeds = IsInfo};
constexpr CallSpec kSendScore{.path = CURLInfo::URL_TMUPDATE, .succeeds = IsScoreTaken, .seesFailures = true};
constexpr CallSpec kLoadFinal{.path = CURLInfo::URL_TMRESULT, .seesFailures = true};
constexpr CallSpec kGetTournamentReward{.path = CURLInfo::URL_TMREWARD, .carriesValue = true};

void AddRankers(std::vector<CTournamentRanking>& window, const Json& list) {
    for (const Json& entry : list.Items())
        if (auto row = CreateFromJson<CTournamentRanking>(entry)) window.push_back(std::move(*row));
}

}  // namespace

CTournamentManager& CTournamentManager::GetInstance() {
    static CTournamentManager instance;
    return instance;
}

void CTournamentManager::CheckTournament(OnRequestResult2 callback) {
    mCheck.Call(kCheckTournament, {}, std::move(callback), [](ServerAnswer& answer) {
        if (!answer.IsSucceeded()) return CallResult<int>::Failed(TMS_ERROR);
        // The server's numbers differ from the states: its 3 becomes TMS_DISABLED, which is 2,
        // while a 2 from the server fails in IsState and ends as TMS_ERROR.
        return CallResult<int>(answer.ret == 0 ? TMS_IDLE : answer.ret == 1 ? TMS_RUNNING : TMS_DISABLED);
    });
}

// Remaining times count from the moment of asking.
void CTournamentManager::LoadTMInfo(OnRequestResult1 callback) {
    mLoadInfo.Call(kLoadInfo, CallInfo().AddUserName(), std::move(callback),
                   [this, sent = CMyTime()](ServerAnswer& answer) {
                       mTMDisabled = answer.ret == kInfoDisabled;
                       if (mTMDisabled)
                           mTMOn = false;
                       else
                           TakeInfo(answer.json, sent);
                       return true;
                   });
}

void CTournamentManager::TakeInfo(const CJSONMng2& json, CMyTime sent) {
    // The id comes first because the top three are checked against it in TakeStanding.
    mTMId = json.GetInt("tmid", -1);
    mTMOn = json.GetInt("tmst", 0) == 1;
    mTotalWinCount = json.GetInt("totalWinCount", 0);
    const Json& mine = json.GetNode("myInfo");
    // Points and spins of an earlier tournament must not carry over: with tmid 41 in myInfo and 42
    // as the present one, both start at 0.
    bool isMine = mine["tmid"].AsInt(-1) == mTMId;
    mMyScore = isMine ? mine["tmscore"].AsInt() : 0;
    mSpinCount = isMine ? int(mine["tmspin"].AsInt()) : 0;
    TakeStanding(json, sent);
    mWindow.clear();
    AddRankers(mWindow, json.GetNode("rankers"));
    if (!mTMOn) return;
    Sort();
    // Follow reads the remaining time, so the clock has to be started by then.
    if (mMyScore > 0) TournamentPrizes::GetInstance().Follow(mTMId);
}

bool CTournamentManager::IsRunning(int tournamentId) const {
    return mTMOn && mTMId == tournamentId && GetRemainedTournamentTime() >= 1;
}

void CTournamentManager::TakeStanding(const CJSONMng2& json, CMyTime sent) {
    mTime.Start(json.GetInt("tmtm", 0), sent.GetSecond());
    mTMReward = json.GetLong("tmr", 0);
    // The order of the keys is the order of places in mTop; a text that does not parse or names
    // another tournament empties its place.
    const char* const keys[] = {"tm1", "tm2", "tm3"};
    std::ranges::transform(keys, mTop.begin(),
                           [&](const char* key) { return ParseTopPlayer(json.GetString(key), mTMId); });
}

void CTournamentManager::Sort() {
    SortRanking(mWindow, InitDummyPlayer(mMyScore), mTop);
}

CTournamentRanking CTournamentManager::InitDummyPlayer(int64_t score) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    return {.userId = account.id, .userName = account.shortName, .score = score, .gameKey = account.gameKey};
}

int CTournamentManager::FindRankingUser(std::string_view userId) const {
    auto found = std::ranges::find(mWindow, userId, &CTournamentRanking::userId);
    return found == mWindow.end() ? -1 : int(found - mWindow.begin());
}

int CTournamentManager::GetMyRankingIndex() const {
    return FindRankingUser(CAccountInfo::GetInstance().id);
}

// Scores

void CTournamentManager::UpdateScore(int64_t totalBet, int64_t score) {
    if (totalBet <= 0 || score <= 0) return;
    if (IsRunning(mTMId)) TournamentPrizes::GetInstance().Follow(mTMId);  // its prize isn't paid yet
    mScores.push_back({totalBet, score});
    if (!mSendScore.IsWait()) SendScore();
}

void CTournamentManager::Update() {
    if (!IsRunning(mTMId)) mScores.clear();  // they count for no other
    // With an empty queue it polls only if the player takes part and the tournament is on.
    if (mScores.empty() && !(mPlayerTMRunning && mTMOn)) return;
    const float pause = mScores.empty() ? kUpdatePause : kRetryPause;
    if (!mSendScore.IsWait() && mLastUpdateTime.GetSecond() >= pause) SendScore();
}

void CTournamentManager::SendScore() {
    mLastUpdateTime.Catch();
    Score score;
    // Without a waiting score the report goes out with zeros and merely fetches the standing.
    if (!mScores.empty()) {
        score = mScores.front();
        mScores.pop_front();
    }
    CallInfo info{{"tb", score.totalBet}, {"sc", score.points}};
    if (score.points > 0) info.Add("sp", mSpinCount);
    auto take = [this, score, sent = CMyTime()](ServerAnswer& answer) {
        // Only these two states show that the points did not arrive. After another failure they
        // may have been counted, and sending them again could count them twice.
        const bool isNotTaken =
            answer.state == ServerAnswer::Refused || answer.state == ServerAnswer::NotSent;
        if (isNotTaken && score.points > 0) mScores.push_back(score);
        if (answer.ret == kTournamentOver)
            mTime.Stop();
        else if (answer.IsSucceeded())
            TakeScoreAnswer(answer.json, sent);
        mUpdateResultCallback(answer.IsSucceeded());
        return true;
    };
    mSendScore.Call(kSendScore, info.AddUserName(), {}, take);
}

void CTournamentManager::TakeScoreAnswer(const CJSONMng2& json, CMyTime sent) {
    TakeStanding(json, sent);
    // The player's score grows by what the server confirms, not by what was sent.
    mMyScore += json.GetLong("addScore", 0);
    std::vector<CTournamentRanking> window;
    AddRankers(window, json.GetNode("rankersUp"));
    AddRankers(window, json.GetNode("rankersDown"));
    // Two empty lists bring no news of the neighbours, so the old rows stay.
    if (!window.empty()) {
        // The player's row is put back by the sorting, behind all who have as much.
        std::erase_if(window, [](const auto& row) { return row.userId == CAccountInfo::GetInstance().id; });
        mWindow = std::move(window);
    }
    Sort();
}

// The end

// That of an earlier tournament leaves alone what the panel shows of the present one.
void CTournamentManager::LoadFinalResult(int tournamentId, OnRequestResult2 callback) {
    // Decided when asking, since the answer may come after a newer tournament has been loaded.
    const bool isLast = tournamentId == mTMId && !mTMOn;
    auto take = [this, isLast](ServerAnswer& answer) -> CallResult<int> {
        if (isLast && answer.ret == kNoResult) mTime.Stop();
        if (!answer.IsSucceeded()) return kFailed;
        if (isLast) {
            mTime.Start(answer.json.GetInt("tmtm", 0));
            mTMId = answer.json.GetInt("tmid", 0);
        }
        // A missing myScore reads as 1 and goes on to the place; a place that is no number fails,
        // so that TournamentPrizes asks again instead of dropping the contest.
        if (answer.json.GetLong("myScore", 1) <= 0) return 0;
        const auto place = answer.json.GetNode("myRanking").ToInt();
        return place ? CallResult<int>(int(*place)) : kFailed;
    };
    mLoadFinal.Call(kLoadFinal, {{"tid", tournamentId}}, std::move(callback), take);
}

void CTournamentManager::GetTMReward(int tournamentId, OnReward callback) {
    mGetReward.Call(kGetTournamentReward, {{"tid", tournamentId}}, std::move(callback),
                    [](ServerAnswer& answer) { return Reward(answer.json.GetAmount("rw")); });
}

void CTournamentManager::Clear() {
    mTMOn = mTMDisabled = mPlayerTMRunning = false;
    mTMId = -1;
    mTMReward = mMyScore = 0;
    mSpinCount = mTotalWinCount = 0;
    mTime.Stop();
    mTop = {};
    mWindow.clear();
    mScores.clear();
    mUpdateResultCallback = {};
}
