#pragma once

#include <array>
#include <optional>

#include "base/record.h"
#include "net/ledger.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

// The terms of a double-up.
struct CTOBGambleStartInfo {
    bool isRefused = false;  // there is none; otherwise a failure may be tried again
    int64_t newSerial = -1;
    int64_t gambleCoin = 0;
    std::array<float, 3> gambleRate{60, 50, 40};  // chances to win in percent; the last one holds on

    float GetWinRate(int gameStep) const { return gambleRate[size_t(gameStep < 2 ? gameStep : 2)]; }
};
using OnGambleStart = Callback<bool, CTOBGambleStartInfo>;

// What is claimed of a double-up.
struct DoubleUpResult {
    int64_t serial = -1;
    int64_t startCoin = 0;
    int64_t resultCoin = 0;  // 0: lost
    int gameCount = 0;

    static const RecordType kRecord;
};

// The video poker's double-ups at the game server, which takes the stake at the start and pays on a claim.
// Whatever becomes of the table, nothing of that is lost: a start is asked for until it is answered, and a
// stake that wasn't played, or a turn that was won, is claimed until it is paid. The phone keeps both, so
// that they outlast the app too. Only a turn whose card is being drawn is forfeited, or who sees a high card
// could leave.
class CTOBGamble : public SessionData {
  public:
    static CTOBGamble& GetInstance();

    void StartGamble(int64_t serial, int64_t credit, OnGambleStart callback);
    void OnTurn() { Forget(); }                // the cards are drawn
    void OnWin(const DoubleUpResult& result);  // it may be claimed, or staked again
    void GetGambleReward(OnRequestResult5 callback);

    // Nobody plays what is open: it is claimed unseen. The callback learns whether nothing is open any more,
    // or that it was tried in vain, and will be again. What the server keeps refusing is left for the next
    // call or session, and counts as settled.
    void Settle(OnRequestResult1 callback);
    void Resume();  // what an earlier session of this account has left; the main scene stands
    void Clear() override;

  private:
    // What the server may hold for the player.
    struct Open {
        DoubleUpResult claim;
        bool isStarted = false;  // otherwise the claim names the start itself, by its serial and stake
        int sessionsTried = 0;

        static const RecordType kRecord;
    };

    void Keep(const Open& open);
    void Forget();
    void AskForStart(OnGambleStart callback);
    CallResult<CTOBGambleStartInfo> TakeStart(const ServerAnswer& answer);
    void NoteRefusal(const ServerAnswer& answer);
    void SettleNext();
    void OnSettleAnswer(bool success);

    CallSlot<CTOBGambleStartInfo> mStart;
    CallSlot<int64_t> mReward;
    OnRequestResult1 mOnSettled;
    std::optional<Open> mOpen;
    std::optional<Ledger::Entry> mHeld;  // while it is settled
    bool mMayBeTaken = false;            // a start's answer was lost
    int mRefusals = 0;                   // of what is open, in this session
};
