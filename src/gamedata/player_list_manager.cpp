/*
 * Keeps four things the server knows about other players: the coin ranking, the jackpot ranking,
 * the day's best jackpot and the list of who plays. Each load replaces its own part and, when the
 * answer can't be used, leaves the former one in place. Reporting a large win touches two of the
 * stores: it may update the player's best win in CUserData, and then drops the jackpot ranking, so
 * that IsJackpotUserListReady turns false and it can be loaded anew.
 */
#include "gamedata/player_list_manager.h"

#include <algorithm>

#include "base/byte_util.h"
#include "base/player_name.h"
#include "base/random_util.h"
#include "net/account_info.h"
#include "net/profile_loader.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr CallSpec kSaveJackpot{.path = CURLInfo::URL_ON_JACKPOT,
                                .keys = SessionKeys::NoGameKey,
                                .whileBusy = WhileBusy::Refuse,
                                .seesFailures = true};
constexpr CallSpec kLoadCoins{
    .path = CURLInfo::URL_LOAD_COIN_RANKER, .keys = SessionKeys::NoGameKey, .missingRet = 0};
constexpr CallSpec kLoadJackpots{.path = CURLInfo::URL_JACKPOT_USER_LIST, .keys = SessionKeys::NoGameKey};
constexpr CallSpec kLoadDaily{
    .path = CURLInfo::URL_DAILY_JACKPOT, .keys = SessionKeys::NoGameKey, .seesFailures = true};
constexpr CallSpec kLoadPlayers{
    .path = CURLInfo::URL_LOAD_PLAYER, .keys = SessionKeys::NoGameKey, .missingRet = 0};
constexpr CallSpec kAddPlayer{.path = CURLInfo::URL_ADD_PLAYER, .keys = SessionKeys::NoGameKey};

CallInfo WhoAsks() {
    return {{"ud", CAccountInfo::GetInstance().id}};
}

// Describes one win for the server, along with the best win known so far. The three "mbw" values
// go along only if there is such a win; a myBigwinIdx of -1 means none, and the info then ends
// with the avatar.
CallInfo DescribeWin(int gameCode, int betIndex, int64_t winCredit, int64_t totalBet) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    const CUserData& user = CUserData::GetInstance();
    CallInfo info{{"gc", gameCode}, {"bi", betIndex}, {"wc", winCredit}, {"tb", totalBet}};
    info.AddGameKey();
    info.Add("ud", account.id);
    info.Add("un", account.userNameBase64);
    info.Add("av", profile ? profile->avatar : 0);
    if (user.myBigwinIdx == -1) return info;
    return info.Add("mbwidx", user.myBigwinIdx)
        .Add("mbwtb", user.myBigwinTotalBet)
        .Add("mbwtw", user.myBigwinTotalWin);
}

// The server keeps each player's best win. True when this one is it.
bool TakeBestWin(const CJSONMng2& json) {
    int64_t index = json.GetLong("mbwidx", -1);
    // Both a nonzero "mbwon" and an index are needed. Otherwise CUserData keeps its former best
    // win.
    if (json.GetInt("mbwon", 0) == 0 || index == -1) return false;
    CUserData& user = CUserData::GetInstance();
    user.myBigwinIdx = index;
    user.myBigwinTotalBet = json.GetLong("mbwtb", 0);
    user.myBigwinTotalWin = json.GetLong("mbwtw", 0);
    return true;
}

// "n" stands for none.
std::optional<CDailyJackpotUserInfo> ReadDailyWinner(const std::string& encoded) {
    // The text comes in the URL-safe alphabet and must be turned back to plain Base64 before it is
    // decoded. Both "n" and text that decodes to nothing give no winner.
    std::string text = encoded == "n" ? "" : CByteUtil::FromBase64(CByteUtil::FromUrlSafe(encoded));
    if (text.empty()) return std::nullopt;
    auto winner = CreateFromJson<CDailyJackpotUserInfo>(text);
    // An empty name and "guest" are no encoded player names and stay as they are.
    if (winner && !winner->nm.empty() && winner->nm != "guest")
        winner->nm = CNameUtil::MakeConvertedName(winner->nm);
    return winner;
}

}  // namespace

CPlayerListManager& CPlayerListManager::GetInstance() {
    static CPlayerListManager instance;
    return instance;
}

void CPlayerListManager::SaveJackpot(int gameCode, int betIndex, int64_t winCredit, int64_t totalBet,
                                     OnRequestResult1 callback) {
    mSaveJackpot.Call(kSaveJackpot, DescribeWin(gameCode, betIndex, winCredit, totalBet), std::move(callback),
                      [this](ServerAnswer& answer) {
                          // The ranking that is held doesn't have it yet.
                          if (answer.state != ServerAnswer::SessionOver && TakeBestWin(answer.json))
                              mJackpots.reset();
                          // The best win above is taken even from an answer that didn't succeed,
                          // as long as the session isn't over. The caller still hears only whether
                          // the report itself succeeded.
                          return answer.IsSucceeded();
                      });
}

void CPlayerListManager::LoadCoinRanker(OnRequestResult1 callback) {
    mLoadCoins.Call(kLoadCoins, WhoAsks(), std::move(callback), [this](ServerAnswer& answer) {
        auto ranking = answer.Map<CCoinRankResult>();
        if (!ranking) return false;
        // Rows without coins are dropped before the rest is validated, so GetRandomCoinRanker
        // can't pick one.
        std::erase_if(ranking->result, [](const CCoinRank& row) { return row.coin <= 0; });
        std::ranges::for_each(ranking->result, &CCoinRank::Validate);
        mCoins = std::move(ranking);
        return true;
    });
}

void CPlayerListManager::LoadJackpotUserList(OnRequestResult1 callback) {
    mLoadJackpots.Call(kLoadJackpots, WhoAsks(), std::move(callback), [this](ServerAnswer& answer) {
        auto ranking = answer.Map<CCoinRankResult>();
        // An answer that belongs to the old day is refused, or it would bring back the ranking
        // that ClearJackpotUserList removed for the new one.
        if (!ranking || answer.isOfOldDay) return false;
        std::ranges::for_each(ranking->result, &CCoinRank::Validate);
        // This has to come before the move into mJackpots below, which takes dailyJackpot with it.
        // An "n" here empties mDaily, so yesterday's winner doesn't linger.
        mDaily = ReadDailyWinner(ranking->dailyJackpot);
        mDailyRecvTime.Catch();
        mJackpots = std::move(ranking);
        return true;
    });
}

void CPlayerListManager::LoadDailyJackpotOnly(OnRequestResult1 callback) {
    mLoadDaily.Call(kLoadDaily, WhoAsks(), std::move(callback), [this](ServerAnswer& answer) {
        // The time is caught for a failed answer too, so GetDailyJackpotRecvTime counts from the
        // last answer and not from the last success. mDaily itself changes only on success, where
        // no winner empties it.
        mDailyRecvTime.Catch();
        if (answer.IsSucceeded()) mDaily = ReadDailyWinner(answer.json.GetString("jp"));
        return answer.IsSucceeded();
    });
}

const std::vector<CCoinRank>& CPlayerListManager::Rows(const std::optional<CCoinRankResult>& ranking) {
    // Callers get a reference, so the empty list must outlive the call; a static one serves both
    // rankings.
    static const std::vector<CCoinRank> kNone;
    return ranking ? ranking->result : kNone;
}

// Gives null without a ranking or with an empty one. The pointer leads into mCoins and ends with
// the next load or clearing.
const CCoinRank* CPlayerListManager::GetRandomCoinRanker() const {
    if (!mCoins || mCoins->result.empty()) return nullptr;
    return &mCoins->result[size_t(CRandomUtil::Get(int(mCoins->result.size())))];
}

void CPlayerListManager::Load(OnRequestResult1 callback) {
    mLoadPlayers.Call(kLoadPlayers, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto players = answer.Map<CPlayerListResult>();
        // On failure the former list stays, and the caller is told by the result.
        if (players) mPlayers = std::move(players->listUsers);
        return players.has_value();
    });
}

// Only reports the player to the server. mPlayers isn't touched, so the own entry shows up at the
// earliest with the next Load.
void CPlayerListManager::AddPlayerToList(int gameCode, OnRequestResult1 callback) {
    CallInfo info{{"id", CAccountInfo::GetInstance().id}};
    info.AddUserName("name").AddGameKey().Add("gc", gameCode);
    mAddPlayer.Call(kAddPlayer, info, std::move(callback));
}

// Dropping both rankings makes their ready checks false, so they have to be loaded again.
void CPlayerListManager::Clear() {
    ClearPlayerList();
    mCoins.reset();
    mJackpots.reset();
}
