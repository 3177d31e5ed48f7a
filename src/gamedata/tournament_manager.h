#pragma once

#include "net/request_result.h"
#include "net/session_scope.h"

// The running tournament: the player's part in it, the scores, the prize.
class CTournamentManager : public SessionData {
  public:
    static CTournamentManager& GetInstance();

    bool IsTournamentOn() const { return false; }
    bool IsPlayerTMRunning() const { return mPlayerTMRunning; }  // the player has joined
    void SetPlayerTournamentStatus(bool running) { mPlayerTMRunning = running; }

    void IncSpin() {}
    void UpdateScore(int64_t /*totalBet*/, int64_t /*score*/) {}  // waits for its turn while one is sent
    void SetUpdateResultCallback(OnRequestResult1 /*listener*/) {}
    bool CheckRewardGet() const { return false; }  // a prize is on its way

    void Clear() override { mPlayerTMRunning = false; }

  private:
    bool mPlayerTMRunning = false;
};
