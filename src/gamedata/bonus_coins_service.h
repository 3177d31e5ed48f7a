#pragma once

#include <optional>
#include <string>

#include "net/request_result.h"
#include "net/server_call.h"

// The small coins that lie about in the lobby, the claw game Zintaro, and coins for players of the sister
// game.
class BonusCoinsService {
  public:
    static constexpr int MINI_COIN_TOTAL = 0, MINI_COIN_COLLECT = 1;

    void GetMiniCoin(int requestType, OnReward callback);  // both kinds bring today's total
    int GetTotalMiniCoin() const { return mTotalMiniCoin; }
    bool IsWaitingGMC() const { return mMiniCoin.IsWait(); }

    // Coins, and the ten results when ten plays were bought at once. The order number is the store's.
    void RequestPM(int64_t serial, int purchaseType, const std::optional<std::string>& orderNumber,
                   OnRequestResult11 callback);

    void GetQXTivanneCoin(const std::optional<std::string>& promotion, OnReward callback);
    // The parameter of a link to the sister game, escaped for an address; empty when there is none.
    void RequestLumoQXCoin(OnRequestResult6 callback);

    void Clear() { mTotalMiniCoin = 0; }

  private:
    int mTotalMiniCoin = 0;
    CallSlot<Reward> mMiniCoin, mSisterCoin;
    CallSlot<Reward, std::vector<int>> mClaw;
    CallSlot<std::string> mSisterLink;
};
