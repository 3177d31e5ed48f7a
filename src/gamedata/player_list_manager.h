#pragma once

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// Who else plays, the rankings, and the reports of large wins that fill them.
class CPlayerListManager : public SessionData {
  public:
    static CPlayerListManager& GetInstance();

    // One report at a time: another one meanwhile is dropped together with its callback.
    void SaveJackpot(int gameCode, int betIndex, int64_t winCredit, int64_t totalBet,
                     OnRequestResult1 callback = {});
    bool IsWaitingSaveJackpot() const { return mSaveJackpot.IsWait(); }

    void ClearPlayerList() {}
    void Clear() override {}

  private:
    CallSlot<> mSaveJackpot;
};
