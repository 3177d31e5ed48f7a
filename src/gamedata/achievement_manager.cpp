/*
 * Counts events for achievements and daily missions, sends them to the server in batches and
 * applies what it confirms. LoadAchievementInfo fills the two books and sets mIsReady, without
 * which Update and the counting do nothing. Events gather in a row's addCount and set
 * mReserveUpdate; Update later sends them through Report, and OnReported settles what was sent and
 * takes the confirmed amounts. Claims travel on calls of their own, and a new mission serial
 * restarts the missions.
 */
#include "gamedata/achievement_manager.h"

#include <algorithm>

#include "base/format.h"
#include "gamedata/tournament_manager.h"
#include "net/server_time_manager.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr float kReportPause = 5;
constexpr size_t kBestCount = 5;

constexpr CallSpec kLoad{.path = CURLInfo::URL_ACH_INFO};
// With seesFailures the handler runs for failed calls, too: OnReported has to settle the sent
// amounts even then, and a claim has to give its code back to the callback.
constexpr CallSpec kReport{.path = CURLInfo::URL_ACH_UPDATE, .seesFailures = true};
constexpr CallSpec kGetReward{.path = CURLInfo::URL_ACH_REWARD, .seesFailures = true, .carriesValue = true};
constexpr CallSpec kGetMissionReward{
    .path = CURLInfo::URL_DM_REWARD, .seesFailures = true, .carriesValue = true};

using RewardResult = CallResult<int, Reward>;

// An answer without rc calls Ledger::Doubt and yields 0 coins. A medal reward yields 0 coins as
// well, since GetAchievementReward adds its count to mMedalCount.
Reward ReadCoins(const CJSONMng2& json) {
    const int kind = json.GetInt("rc", -1);
    if (kind == -1) Ledger::Doubt();
    return Reward(kind == AchievementCodes::REWARD_COIN ? json.GetAmount("rv") : 0);
}

// Stores the new value as well as testing it, so each rise is seen once: with last 3 and now 5 it
// returns true, and the next call with 5 returns false.
bool HasRisen(int& last, int now) {
    if (now <= last) return false;
    last = now;
    return true;
}

}  // namespace

CAchievementManager& CAchievementManager::GetInstance() {
    static CAchievementManager instance;
    return instance;
}

// The catalogue

void CAchievementManager::LoadAchievementInfo(OnRequestResult1 callback) {
    // While a load is already waiting, the flag is left as it is. Otherwise counting and reporting
    // rest until Take succeeds, so they stay off after a failed load.
    if (!IsWaitData()) mIsReady = false;
    mLoad.Call(kLoad, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto result = answer.Map<CAchievementLoadResult>();
        if (!result || !Take(*result)) return false;
        if (answer.isOfOldDay) ResetMission(CServerTimeManager::GetInstance().GetMissionSerial());
        return true;
    });
}

bool CAchievementManager::Take(CAchievementLoadResult& result) {
    auto achievements = CAchievementList::Decode(result.encodedAchievements);
    auto missions = CAchievementList::Decode(result.encodedMission);
    // Both catalogues must be readable before anything is replaced, so a bad answer leaves the
    // books as they were.
    if (achievements.empty() || missions.empty()) return false;
    mAchievements.Take(std::move(achievements), std::move(result.listUserAchievements));
    mMissions.Take(std::move(missions), std::move(result.listUserMissions));
    mMedalIdx = result.medalInfo.idx;
    mMedalCount = result.medalInfo.medalcount;
    mMissionSerial = result.missionSerial;
    mMissionCompletedReward = result.mcReward == 0;

    RefreshLevels();
    for (CUserDailyMission& row : mMissions.rows) {
        // Progress that belongs to another set must not count towards this one.
        if (row.mserial != mMissionSerial) row.Restart();
        row.mserial = mMissionSerial;
        const CAchievementInfo* info = mMissions.FindInfo(row.code);
        if (const CAchievementReward* reward = info ? info->GetReward(1) : nullptr) row.rewardInfo = *reward;
    }
    SortUserDailyMissionList();
    // Time before the load must not count as played, and the first report waits its full pause.
    mSecond.Catch();
    mMinute.Catch();
    mLastReport.Catch();
    return mIsReady = true;
}

// Rows without a definition are finished, too.
void CAchievementManager::RefreshLevels() {
    for (CUserAchievement& row : mAchievements.rows) {
        const CAchievementInfo* info = mAchievements.FindInfo(row.code);
        // With levels 1 to 3, a row at level 3 is still open and one at level 4 is done.
        row.isDone = row.isDone || !info || row.alevel > info->GetMaxLevel();
        row.rewardInfo.reset();
        // A row without a definition was marked done above, and this is what keeps a null info
        // from being used here. The reset before it makes sure that a row without a next reward
        // does not show the old one.
        const CAchievementReward* reward = row.isDone ? nullptr : info->GetReward(row.alevel);
        if (reward) row.rewardInfo = *reward;
    }
}

// Counting

void CAchievementManager::OnSpinMaster() {
    Count(AC_SPIN, 1);
    CountMission(MS_SPIN, 1);
}

// The achievement grows by count, the mission by one for each call: OnFreeGame(10) adds 10 and 1.
void CAchievementManager::OnFreeGame(int count) {
    Count(AC_FREESPIN, count);
    CountMission(MS_FREESPIN, 1);
}

void CAchievementManager::Count(int code, int64_t amount) {
    if (!mIsReady) return;
    // Unlike a mission, an achievement without a row gets one here, so its first event is not
    // lost.
    CUserAchievement& row = mAchievements.FindOrAdd(code);
    if (row.isDone) return;
    row.addCount += amount;
    mReserveUpdate = true;
}

// Every mission of the day has a row. One for anything else would have no name, and could never be done.
void CAchievementManager::CountMission(int code, int64_t amount) {
    CUserDailyMission* row = mIsReady ? mMissions.Find(code) : nullptr;
    // A mission that can be claimed takes no further counts, whereas an achievement goes on
    // counting until it is done.
    if (!row || row->isDone || row->CanClaim()) return;
    row->addCount += amount;
    mReserveUpdate = true;
}

// For totals that are known elsewhere: they are reported when they are above what the server has.
void CAchievementManager::Raise(int code, int64_t value) {
    CUserAchievement& row = mAchievements.FindOrAdd(code);
    if (row.isDone || row.count >= value) return;
    // An absolute row sends the total itself, any other just what is missing: value 10 with count
    // 6 and 1 already sent gives 3. It is assigned, not added, so raising a row again before the
    // report does not count twice.
    row.addCount = row.IsAbsolute() ? value : value - row.count - row.sent;
    mReserveUpdate = true;
}

// The remembered values start at 0, so the first check after Clear passes any total above 0 to
// Raise, which drops it when the server's count is as high.
void CAchievementManager::CheckTotals() {
    int wins = CTournamentManager::GetInstance().GetTotalWinCount();
    int vipLevel = CUserData::GetInstance().GetVipLevel();
    if (HasRisen(mLastTournamentWinCount, wins)) Raise(AC_TOURNAMENT, wins);
    if (HasRisen(mLastVipLevel, vipLevel)) Raise(AC_VIP, vipLevel);
    if (HasRisen(mLastMedalCount, mMedalCount)) Raise(AC_MEDAL, mMedalCount);
    // One passed limit adds one, however long the gap was: 150 seconds without a check add 1, not
    // 2.
    if (mMinute.GetSecond() <= 60) return;
    mMinute.Catch();
    Count(AC_PLAYTIME, 1);
    CountMission(MS_PLAYTIME, 1);
}

// Reports to the server

void CAchievementManager::Update() {
    if (!mIsReady || mSecond.GetSecond() < 1) return;
    mSecond.Catch();
    CheckTotals();
    // A report waits for the answer to the last one and for a running achievement claim, and
    // starts more than 5 seconds after the one before. Until then mReserveUpdate stays set, so the
    // counts go out at the next chance.
    if (!mReserveUpdate || mReport.IsWait() || IsWatingGet() || mLastReport.GetSecond() <= kReportPause)
        return;
    mLastReport.Catch();
    mReserveUpdate = false;
    Report();
}

void CAchievementManager::Report() {
    // Five spins on the row with idx 12 become 12/1/5.
    std::string achievements = mAchievements.TakePending(
        [](const CUserAchievement& row) { return Format("{0}/{1}/{2}", row.idx, row.code, row.addCount); });
    std::string missions = mMissions.TakePending([this](const CUserDailyMission& row) {
        // The serial tells which set an amount belongs to. A row with idx -1 goes out under the
        // current set, whatever its own mserial says.
        int serial = row.idx == -1 ? mMissionSerial : row.mserial;
        return Format("{0}/{1}/{2}/{3}/{4}", row.idx, row.code, row.addCount, serial, row.count == 0);
    });
    if (achievements.empty() && missions.empty()) return;
    CallInfo info;
    if (!achievements.empty()) info.Add("ui", achievements);
    if (!missions.empty()) info.Add("mi", missions);
    mReport.Call(kReport, info, {}, [this](ServerAnswer& answer) {
        OnReported(answer);
        return true;
    });
}

// What the server has not heard or not taken goes out again with the next event. Without a readable answer it
// may have counted, and is not repeated.
void CAchievementManager::OnReported(const ServerAnswer& answer) {
    bool isHeard = answer.IsSucceeded() || answer.state == ServerAnswer::Lost ||
                   answer.state == ServerAnswer::Unreadable;
    // Both books are settled before the result is looked at, as the return below would otherwise
    // leave the sent amounts open.
    mAchievements.Settle(isHeard);
    mMissions.Settle(isHeard);
    auto result = answer.Map<CUpdateUserAchievementResult>();
    if (!result) return;
    // The old day's mission amounts would land on today's rows, so they are dropped. Taking over
    // the current serial keeps TakeConfirmed from setting the missions back to the old set. The
    // achievements in the answer still count.
    if (answer.isOfOldDay && result->missionSerial != mMissionSerial) {  // yesterday's missions are over
        result->listMSUpdateInfo.clear();
        result->missionSerial = mMissionSerial;
    }
    TakeConfirmed(*result);
    mUpdateCallbackMini(true);
    mUpdateCallbackPop(true);
}

void CAchievementManager::TakeConfirmed(const CUpdateUserAchievementResult& result) {
    for (const CAchUpdateInfo& info : result.listUpdateInfo) {
        CUserAchievement* row = mAchievements.Find(info.ac);
        if (!row) continue;
        row->Confirm(info.av);
        row->idx = info.idx;
    }
    for (const CAchUpdateInfo& info : result.listMSUpdateInfo) {
        CUserDailyMission* row = mMissions.Find(info.ac);
        if (!row) continue;
        // Restarting comes before the addition, so that the amount is not added to the count of
        // another set.
        if (row->mserial != info.ms) row->Restart();
        row->mserial = info.ms;
        row->count += info.av;
        row->idx = info.idx;
    }
    // An answer with -1 keeps the set. The reset comes after the rows, so those that have just
    // taken the new serial keep their progress and only the others restart.
    if (result.missionSerial != -1 && result.missionSerial != mMissionSerial)
        ResetMission(result.missionSerial);
}

// Achievements

int CAchievementManager::FindCompletedAchievementCount() const {
    return mIsReady ? int(std::ranges::count_if(mAchievements.rows, &ProgressRow::CanClaim)) : 0;
}

void CAchievementManager::SortAchievement() {
    std::ranges::stable_sort(mAchievements.rows, CUserAchievement::ComesFirst);
}

// This sorts the book's own rows, so a position or reference taken from GetUserAchievements before
// may show another row afterwards.
std::vector<int> CAchievementManager::GetBestUserAchievement() {
    SortAchievement();
    std::vector<int> codes;
    for (const CUserAchievement& row : mAchievements.rows)
        if (!row.isDone && codes.size() < kBestCount) codes.push_back(row.code);
    return codes;
}

void CAchievementManager::GetAchievementReward(int achievementCode, OnGetCallback callback) {
    const CUserAchievement* row = mAchievements.Find(achievementCode);
    if (!row) return callback(false, achievementCode, {});
    CallInfo info{{"idx", row->idx}, {"midx", mMedalIdx}, {"mc", mMedalCount}, {"lv", row->alevel}};
    mGetReward.Call(kGetReward, info, std::move(callback), [this, achievementCode](ServerAnswer& answer) {
        if (!answer.IsSucceeded()) return RewardResult::Failed(achievementCode, {});
        const CJSONMng2& json = answer.json;
        int code = json.GetInt("rc", -1), count = json.GetInt("rv", 0);
        // The row is looked up again by its code, because the rows may have been sorted or
        // replaced while the call was waiting. An answer without al leaves the level as it is.
        if (CUserAchievement* claimed = mAchievements.Find(achievementCode))
            claimed->alevel = json.GetInt("al", claimed->alevel);
        mMedalIdx = json.GetInt("midx", -1);
        // The higher medal count reaches AC_MEDAL with a later CheckTotals.
        if (code == REWARD_MEDAL) mMedalCount += count;
        // It has to follow the new level, to which it fits the next reward, or closes the row
        // after the last one.
        RefreshLevels();
        return RewardResult(achievementCode, ReadCoins(json));
    });
}

// Missions

void CAchievementManager::ResetMission(int serial) {
    mMissionCompletedReward = true;
    mMissionSerial = serial;
    for (CUserDailyMission& row : mMissions.rows)
        if (row.mserial != serial) row.Restart();
    // Listeners are told last, so they find the new serial and the restarted rows.
    mMissionChanged(true);
}

int CAchievementManager::GetClaimableMissionCount() const {
    return int(std::ranges::count_if(mMissions.rows, &ProgressRow::CanClaim));
}

int CAchievementManager::GetCompletedMissionCount() const {
    return int(std::ranges::count(mMissions.rows, true, &ProgressRow::isDone));
}

void CAchievementManager::SortUserDailyMissionList() {
    std::ranges::stable_sort(mMissions.rows, CUserDailyMission::ComesFirst);
}

// A claim from the last seconds of a day must not close the next day's mission.
void CAchievementManager::GetMissionReward(int missionCode, OnGetCallback callback) {
    const CUserDailyMission* row = mMissions.Find(missionCode);
    // MISSION_ALL can go without a row and then sends idx -1. Any other code without one fails at
    // once, with no call made.
    if (!row && missionCode != MISSION_ALL) return callback(false, missionCode, {});
    mGetMissionReward.Call(kGetMissionReward, {{"idx", row ? row->idx : -1}, {"mc", missionCode}},
                           std::move(callback),
                           [this, missionCode, serial = mMissionSerial](ServerAnswer& answer) {
                               if (!answer.IsSucceeded()) return RewardResult::Failed(missionCode, {});
                               int code = answer.json.GetInt("mc", missionCode);
                               // The serial was copied when the claim went out. If the set has
                               // changed since, nothing is marked, but the coins are still handed
                               // on.
                               if (serial == mMissionSerial) MarkTaken(code);
                               return RewardResult(code, ReadCoins(answer.json));
                           });
}

void CAchievementManager::MarkTaken(int missionCode) {
    if (missionCode == MISSION_ALL) mMissionCompletedReward = false;
    if (CUserDailyMission* taken = mMissions.Find(missionCode)) taken->isDone = true;
}

// Counting rests until the next load. The timers need no reset here, as Take restarts them before
// mIsReady is set again.
void CAchievementManager::Clear() {
    MedalRanking::Clear();
    mAchievements = {};
    mMissions = {};
    mIsReady = mReserveUpdate = false;
    mMedalIdx = -1;
    mMedalCount = mMissionSerial = 0;
    mLastTournamentWinCount = mLastVipLevel = mLastMedalCount = 0;
    mUpdateCallbackMini = mUpdateCallbackPop = mMissionChanged = {};
}
