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

// The terms of a double-up.
struct CTOBGambleStartInfo {
    bool isRefused = false;  // there is none; otherwise a failure may be tried again
    int64_t newSerial = -1;
    int64_t gambleCoin = 0;
    std::array<float, 3> gambleRate{60, 50, 40};  // chances to win in percent; the last one holds on

    float GetWinRate(int gameStep) const { return gambleRate[size_t(gameStep < 2 ? gameStep : 2)]; }
};

struct DoubleUpResult {
    int64_t serial = -1;
    int64_t startCoin = 0;
    int64_t resultCoin = 0;  // 0: lost
    int gameCount = 0;
};

// The video poker's link to the game server, which deals, draws and judges every hand. Deals and draws that
// fail may be sent again: the server knows them by their serial.
class CTOBApi {
  public:
    void StartGame(OnRequestResult1 callback);
    void RequestJackpot(int betIndex);  // the answer goes to the CJackpotManager
    void Deal(const PokerBet& bet, Callback<bool, CTOBDealResult> callback);
    void NextHands(const CTOBDealResult& deal, int holdMask, Callback<bool, CTOBNextHandResult> callback);

    // The serial of the last deals, for one double-up: taking it asks the next deal for another.
    int64_t TakeGambleSerial();
    void StartGamble(int64_t serial, int64_t credit, Callback<bool, CTOBGambleStartInfo> callback);
    void GetGambleReward(const DoubleUpResult& result, OnRequestResult5 callback);

  private:
    CallSlot<> mStart, mJackpot;
    CallSlot<CTOBDealResult> mDeal;
    CallSlot<CTOBNextHandResult> mNextHands;
    CallSlot<CTOBGambleStartInfo> mGambleStart;
    CallSlot<int64_t> mGambleReward;
    int64_t mGambleSerial = -1;
};
