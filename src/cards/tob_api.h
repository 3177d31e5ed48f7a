#pragma once

#include <array>
#include <vector>

#include "net/request_result.h"
#include "net/server_call.h"

using PokerCards = std::array<int, 5>;  // codes, from left to right

struct PokerBet {
    int betIndex = 0;
    int64_t lineBet = 0;  // for one hand
    int hands = 1;
};

struct CTOBDealResult {
    PokerBet bet;  // as the server took it; the draw names this one
    PokerCards cards{};
};

// One hand after the draw.
struct CTOBCardSet {
    PokerCards cards{};
    int wk = 0;      // bit i: card i belongs to the hand that pays
    int wm = 0;      // its HAND_KIND
    int64_t rc = 0;  // what it wins
};

struct CTOBNextHandResult {
    int64_t lineBet = 0;
    bool hotTime = false;
    std::vector<CTOBCardSet> hands;  // at least one
};

// All requests but deal and draw name their type before the session, so they write its keys themselves.
enum PokerRequest { RT_START, RT_JACKPOT, RT_DEAL, RT_DRAW, RT_GAMBLE_START = 10, RT_GAMBLE_REWARD };
CallInfo PokerInfo(PokerRequest type);

// The video poker's link to the game server, which deals, draws and judges every hand. Deals and draws that
// fail may be sent again: the server knows them by their serial.
class CTOBApi {
  public:
    void StartGame(OnRequestResult1 callback);
    void RequestJackpot(int betIndex);  // the answer goes to the CJackpotManager
    void Deal(const PokerBet& bet, Callback<bool, CTOBDealResult> callback);
    bool IsDealing() const { return mDeal.IsWait(); }
    void NextHands(const CTOBDealResult& deal, int holdMask, Callback<bool, CTOBNextHandResult> callback);

    // The serial of the last deals, for one double-up: taking it asks the next deal for another.
    int64_t TakeGambleSerial();

  private:
    CallSlot<> mStart, mJackpot;
    CallSlot<CTOBDealResult> mDeal;
    CallSlot<CTOBNextHandResult> mNextHands;
    int64_t mGambleSerial = -1;
};
