#pragma once

#include <optional>

#include "base/my_time.h"
#include "net/game_info.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace GAMEDATA {

// When the vault opens for free, and how often it may still be opened for money.
class CGameInfoLoader : public SessionData {
  public:
    static CGameInfoLoader& GetInstance();

    void Load(OnRequestResult1 callback);
    bool IsReady() const { return mReady; }

    int GetRemainedVaultTime() const;  // whole seconds; -1 when unknown
    bool CheckFreeUnlock() const { return GetRemainedVaultTime() == 0; }
    void SetVaultUnlockTime();  // the free unlock was used

    bool CheckVaultBuy() const;
    void IncVaultBuyCount();

    void Clear() override;

  private:
    std::optional<CGameInfo> mInfo;
    CMyTime mRecvTime;
    bool mReady = false;
    CallSlot<> mLoad;
};

}  // namespace GAMEDATA
