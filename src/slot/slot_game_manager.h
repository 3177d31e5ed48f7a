#pragma once

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/ws_buffer.h"

inline namespace GAME {

// Sends a title's spins, and the requests that watch another player's. One of either is on its way at a time.
class CSlotGameManager {
  public:
    // A refusal brings its answer too.
    using OnSlotSpinResult = Callback<bool, CWSBuffer>;

    void Spin(const CallInfo& data, OnSlotSpinResult callback);
    void ObserverSpin(int64_t gameKey, int64_t gameSerial, int spinSerial, int gameCode,
                      OnRequestResult8 callback);
    bool IsWait() const { return mSpin.IsWait() || mObserverSpin.IsWait(); }
    void Clear();

  private:
    CallSlot<CWSBuffer> mSpin;
    CallSlot<CJSONMng2> mObserverSpin;
};

}  // namespace GAME
