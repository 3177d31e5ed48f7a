#pragma once

#include "net/reward.h"
#include "net/server_call.h"

// The lounge's bonus slot Ambrelo: the server decides each bought spin.
class AmbreloService {
  public:
    enum Symbol { GOLD, SILVER, SYMBOLS };
    using OnAmbreloCallback = Callback<bool, Reward, int, int, int>;  // coins and the three symbols

    void AmbreloSpin(int64_t serial, OnAmbreloCallback callback);  // -1: again with the last serial

    void Clear() { mSerial = -1; }

  private:
    int64_t mSerial = -1;
    CallSlot<Reward, int, int, int> mSpin;
};
