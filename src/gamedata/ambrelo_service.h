#pragma once

#include "net/server_call.h"

// The lounge's bonus slot Ambrelo: the server decides each bought spin.
class AmbreloService {
  public:
    using OnAmbreloCallback = Callback<bool, int64_t, int, int, int>;  // coins and the three symbols

    void AmbreloSpin(int64_t serial, OnAmbreloCallback callback);  // -1: again with the last serial

    void Clear() { mSerial = -1; }

  private:
    int64_t mSerial = -1;
    CallSlot<int64_t, int, int, int> mSpin;
};
