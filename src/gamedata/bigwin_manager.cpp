/*
 * Reports the player's big wins, loads the feed of other players' wins and sends congratulations.
 * Each list request carries mLastBigwinId, which the answer then moves on. RequestSendCong only
 * puts a message into a queue; Update, which has to be called regularly, sends them one by one in
 * the order they were asked for.
 */
#include "gamedata/bigwin_manager.h"

#include "base/player_name.h"
#include "gamedata/tivanne_manager.h"
#include "net/account_info.h"
#include "net/url_info.h"

namespace {

constexpr float kSendPause = 0.3f;

constexpr CallSpec kSendBigwin{.path = CURLInfo::URL_SEND_BIGWIN, .keys = SessionKeys::NoGameKey};
constexpr CallSpec kLoadList{.path = CURLInfo::URL_LOAD_BIGWIN};
constexpr CallSpec kSendCong{.path = CURLInfo::URL_SEND_CONG, .carriesValue = true};
constexpr CallSpec kLoadCongs{.path = CURLInfo::URL_LOAD_CONG};

}  // namespace

CBigwinManager& CBigwinManager::GetInstance() {
    static CBigwinManager instance;
    return instance;
}

void CBigwinManager::SendBigwin(int gameCode, int64_t totalBet, int64_t totalWin, OnRequestResult1 callback) {
    CallInfo info{{"gc", gameCode}, {"tb", totalBet}, {"tw", totalWin}};
    info.AddGameKey().AddUserName();
    mSendBigwin.Call(kSendBigwin, info, std::move(callback));
}

void CBigwinManager::LoadBigwinList(int bigwinType, OnBigwinListCallback callback) {
    mLoadList.Call(kLoadList, {{"bid", mLastBigwinId}, {"bt", bigwinType}}, std::move(callback),
                   [this](ServerAnswer& answer) -> CallResult<CBigwinList> {
                       auto list = answer.Map<CBigwinList>();
                       if (!list) return kFailed;
                       // An answer that names no row at all must not bring the old ones again.
                       if (!list->listBigwin.empty() || !answer.json.GetNode("bigwinId").IsNull())
                           mLastBigwinId = list->GetLastBigwinId();
                       // The player's own rows go only after the last id has been taken. If the
                       // newest row is one of them, the next request still has to go on from it.
                       std::erase_if(list->listBigwin, [](const CBigwinLog& row) {
                           return CAccountInfo::GetInstance().IsMyId(row.userId);
                       });
                       for (CBigwinLog& row : list->listBigwin)
                           if (!row.name.empty()) row.name = CNameUtil::MakeConvertedName(row.name);
                       CTivanneManager::GetInstance().OnNewSerialArrived(list->ntcSerial);
                       return list;
                   });
}

void CBigwinManager::RequestSendCong(int congType, const std::string& userId, int64_t bigwinId) {
    mCongs.push_back({congType, userId, bigwinId});
}

void CBigwinManager::Update() {
    // A message waits until the one before is answered and at least 0.3 seconds have passed since
    // that was sent.
    if (mCongs.empty() || mSendCong.IsWait() || mTime.GetSecond() < kSendPause) return;
    mTime.Catch();
    // Send gets a reference into the queue, so the entry may be removed only afterwards. It is
    // removed whatever the answer will be, so a failed message is not sent again.
    Send(mCongs.front());
    mCongs.pop_front();
}

void CBigwinManager::Send(const Cong& cong) {
    CallInfo info{{"bid", cong.bigwinId}, {"uid", cong.userId}, {"ct", cong.type}};
    info.AddUserName();
    // The call gets no callback of its own. The handler passes the coins to mSendCongCallback,
    // which serves every queued message.
    mSendCong.Call(kSendCong, info, {}, [this](ServerAnswer& answer) {
        mSendCongCallback(true, Reward(answer.json.GetAmount("rw")));
        return true;
    });
}

void CBigwinManager::LoadCongList(OnLoadCongCallback callback) {
    mLoadCongs.Call(
        kLoadCongs, {}, std::move(callback),
        [](ServerAnswer& answer) -> CallResult<CBigwinCongList> { return answer.Map<CBigwinCongList>(); });
}

// Messages that are still waiting are dropped unsent.
void CBigwinManager::Clear() {
    ClearLastBigwinId();
    mCongs.clear();
}
