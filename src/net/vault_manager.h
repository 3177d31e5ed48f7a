#pragma once

#include "net/request_result.h"
#include "net/server_call.h"

inline namespace GAMEDATA {

// Pays out the vault when its free unlock is due.
class CVaultManager {
  public:
    static CVaultManager& GetInstance();

    void GetVaultCredit(OnReward callback);  // dropped while another one is under way
    bool IsWait() const { return mPayout.IsWait(); }

  private:
    CallSlot<Reward> mPayout;
};

}  // namespace GAMEDATA
