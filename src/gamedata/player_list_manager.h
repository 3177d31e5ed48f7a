#pragma once

#include <optional>
#include <vector>

#include "base/my_time.h"
#include "gamedata/coin_rank.h"
#include "gamedata/player_list_info.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// The rankings by coins and by jackpots, the day's best jackpot, and the reports of large wins that fill
// them.
class CPlayerListManager : public SessionData {
  public:
    static constexpr float kDailyIsFresh =
        60;  // The day's best jackpot is not loaded again for so many seconds.

    static CPlayerListManager& GetInstance();

    // One report at a time: another one meanwhile is dropped together with its callback.
    void SaveJackpot(int gameCode, int betIndex, int64_t winCredit, int64_t totalBet,
                     OnRequestResult1 callback = {});

    void LoadCoinRanker(OnRequestResult1 callback);
    bool IsCoinRankgerWaiting() const { return mLoadCoins.IsWait(); }
    bool IsCoinRankerReady() const { return mCoins.has_value(); }
    const std::vector<CCoinRank>& GetCoinRankList() const { return Rows(mCoins); }
    const CCoinRank* GetRandomCoinRanker() const;
    void ClearCoinRankerList() { mCoins.reset(); }

    void LoadJackpotUserList(OnRequestResult1 callback);  // the day's best comes with it
    bool IsJackpotUserListReady() const { return mJackpots.has_value(); }
    bool IsJackpotUserListWaiting() const { return mJackpotGroup.IsWait(); }
    const std::vector<CCoinRank>& GetJackpotRankerList() const { return Rows(mJackpots); }
    void ClearJackpotUserList() { mJackpots.reset(); }  // a new day

    void LoadDailyJackpotOnly(OnRequestResult1 callback);
    const CDailyJackpotUserInfo* GetDailyJackpotUser() const { return mDaily ? &*mDaily : nullptr; }
    float GetDailyJackpotRecvTime() const { return mDailyRecvTime.GetSecond(); }  // seconds since the answer
    void ClearDailyJackpotCallback(const Referable* owner) { mLoadDaily.DropCallback(owner); }

    // Who plays which game.
    void Load(OnRequestResult1 callback);
    void AddPlayerToList(int gameCode, OnRequestResult1 callback);
    const std::vector<CPlayerListInfo>& GetPlayerList() const { return mPlayers; }
    void ClearPlayerList() { mPlayers.clear(); }

    void Clear() override;  // the day's best stays

  private:
    static const std::vector<CCoinRank>& Rows(const std::optional<CCoinRankResult>& ranking);

    std::optional<CCoinRankResult> mCoins, mJackpots;
    std::optional<CDailyJackpotUserInfo> mDaily;
    CMyTime mDailyRecvTime;
    std::vector<CPlayerListInfo> mPlayers;
    CallSlot<> mSaveJackpot, mLoadCoins, mLoadPlayers, mAddPlayer;
    CallGroup mJackpotGroup;
    CallSlot<> mLoadJackpots{&mJackpotGroup}, mLoadDaily{&mJackpotGroup};
};
