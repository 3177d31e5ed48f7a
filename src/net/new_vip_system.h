#pragma once

#include <optional>

#include "net/server_call.h"
#include "net/session_scope.h"
#include "net/vip_result.h"

inline namespace GAMEDATA {

// Players' VIP cards, and the signed-in player's own one with the VIP pass that opens the lounge and the
// highest bets.
class CNewVipSystem : public SessionData {
  public:
    using OnLoadVip = Callback<bool, CLoadVipResult>;

    static CNewVipSystem& GetInstance();

    void LoadUserVipInfo(int64_t gameKey, OnLoadVip callback);
    bool IsLoading() const { return mLoad.IsWait(); }

    void ExtendVip(int day, int vipLevel, OnLoadVip callback);  // for rubies
    bool CheckExtend() const { return mExtend.IsWait(); }

    void SetPlayerVipInfo(CLoadVipResult card) { mPlayerVip = std::move(card); }
    const CLoadVipResult* GetPlayerVipInfo() const { return mPlayerVip ? &*mPlayerVip : nullptr; }
    bool IsReady() const { return mPlayerVip.has_value(); }
    bool CheckNewVip() const { return mPlayerVip && mPlayerVip->CheckNewVip(); }
    bool IsVipLobbyOpen() const;  // for a high VIP level or with a pass; so are its bets

    bool RefreshUserMembership(const CPurchaseResult& purchase);  // false when no card is held

    void Clear() override { mPlayerVip.reset(); }

  private:
    std::optional<CLoadVipResult> mPlayerVip;
    CallSlot<CLoadVipResult> mLoad, mExtend;
};

}  // namespace GAMEDATA
