#pragma once

#include <array>

#include "net/request_result.h"
#include "net/server_call.h"

// The weekly reel Quorrin: a spin on each of five days. The symbols of the first four are worth coins, the
// fifth multiplies their sum. The check-in brings the state of the week.
class QuorrinService {
  public:
    void RestoreQuorrinData(const CJSONMng2& json);
    // What the spin paid. Weeks of double coins go their own way on the server.
    void DoQuorrinCheckin(int64_t serial, bool normalWeek, int day, OnReward callback);

    int GetCurrentQuorrinDay() const { return mCurrentDay; }  // 0 to 4
    int GetQuorrinSymbol(int index) const;                    // -1 before the day's spin
    int GetQuorrinDayReward(int day) const;                   // coins of the days 0 to 3
    int GetQuorrinSubTotal(int targetDay) const;              // up to that day
    int GetQuorrinMultipler() const;
    int GetQuorrinTotalSum() const { return GetQuorrinMultipler() * GetQuorrinSubTotal(3); }
    bool CheckNewQuorrin() const;  // nothing spun yet
    bool IsQuorrinCompleted() const;

    void Clear();

  private:
    std::array<int, 5> mWeek = {-1, -1, -1, -1, -1};
    int mCurrentDay = 0;
    CallSlot<Reward> mSpin;
};
