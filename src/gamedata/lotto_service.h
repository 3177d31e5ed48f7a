#pragma once

#include <optional>

#include "gamedata/lotto_result.h"
#include "net/request_result.h"
#include "net/server_call.h"

// The daily lottery: up to three tickets for each draw, the past winners, and the player's prizes.
class LottoService {
  public:
    static constexpr int TICKET_FREE = 0, TICKET_RUBY = 1;

    void LoadLottoInfo(OnRequestResult1 callback);
    void LottoBuy(int type, int lottoSerial, int lottoTime, int lottoIndex, const LottoNumbers& numbers,
                  OnRequestResult1 callback);
    void RequestLottoReward(int lottoSerial, OnReward callback);  // all prizes of that draw, in coins
    bool IsLottoWating() const { return mGroup.IsWait(); }

    static bool IsLottoDrawing();          // around midnight no ticket is taken
    static int64_t GetSecondsToDrawing();  // 0 or less from then on

    const CLottoResult* GetLottoInfo() const { return mInfo ? &*mInfo : nullptr; }  // none after a new day
    bool CheckDailyLotto() const { return mInfo && mInfo->result.empty(); }  // the free ticket is there
    void ClearLottoInfo() { mInfo.reset(); }

    void Clear();

  private:
    std::optional<CLottoResult> mInfo;
    CallGroup mGroup;
    CallSlot<> mLoad{&mGroup}, mBuy{&mGroup};
    CallSlot<Reward> mReward{&mGroup};
};
