#pragma once

#include <optional>

#include "base/record.h"
#include "net/ledger.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// What a deal, or several, came to.
struct BlackjackReport {
    int winCount = 0, loseCount = 0, drawCount = 0;  // hands
    int64_t resultCredit = 0;                        // returned to the player, stakes included
    double resultScore = 0;                          // for each deal, as a share of its stake

    static const RecordType kRecord;

    void Add(const BlackjackReport& deal);
};

inline namespace GAME_BLACKJACK {

// The blackjack table's link to the game server, which takes each stake before the cards move and pays what a
// deal returned. A report that fails is sent again until the server accepts it, also after the player
// has left the table. The phone keeps it meanwhile, so that it outlasts the app too.
class CBlackJackApi : public SessionData {
  public:
    static CBlackJackApi& GetInstance();

    // The callback learns whether the stake was taken. `isNewGame` is false for what is added to a deal.
    void StartGame(bool isNewGame, int64_t totalBet, OnRequestResult1 callback);
    // What the running deal comes to if the app ends now.
    void KeepDeal(const BlackjackReport& deal);
    // The callback gets the credit that the server paid, once it has accepted the report.
    void SaveResult(const BlackjackReport& deal, OnRequestResult5 callback);
    void ResumeReports();  // those that an earlier session of this account has left; the main scene stands
    // An earlier deal isn't settled yet. One whose report the server keeps refusing gives way to a new deal.
    bool IsReporting() const { return (mIsReporting && !IsHopeless()) || mSave.IsWait() || mStart.IsWait(); }
    // The table goes and gets no more answers. `deal` is what it has left to report.
    void ClearAll(std::optional<BlackjackReport> deal);
    void Clear() override;

  private:
    bool IsHopeless() const;
    void DropReports();
    void StartReporting();
    void Store() const;
    void SendNext();
    void SendLater();
    void SendResult(const BlackjackReport& report);
    void OnResult(bool success, int64_t credit);

    CallSlot<> mStart;
    CallSlot<int64_t> mSave;
    OnRequestResult5 mSaveResultCallback;
    int64_t mStake = 0;                          // the last one asked for
    std::optional<BlackjackReport> mCurrent;     // not sent yet
    std::optional<BlackjackReport> mLast;        // sent, and not yet accepted
    std::optional<BlackjackReport> mUnfinished;  // of the deal that runs
    bool mIsReporting = false;                   // until all is accepted
    std::optional<Ledger::Entry> mHeld;          // meanwhile
    int mRefusals = 0;
    int mSessionsTried = 0;  // before this one
};

}  // namespace GAME_BLACKJACK
