#pragma once

#include <cstdint>
#include <optional>

#include "net/server_call.h"
#include "net/user_profile.h"

// Loads coins, rubies and the avatar's clothes again while the ledger doubts them (net/ledger.h). It asks
// when nothing that carries value is open, and takes the answers only if that stayed so; else it asks again.
// The main scene owns it.
class BalanceReload {
  public:
    // Each frame. A machine isn't at rest from its bet until its win is in the credit.
    void Update(float seconds, bool isMachineAtRest);

  private:
    void Ask();
    void TakeAnswers();

    // Lines of its own: the screens wait for the loading screen's reload, but not for this one.
    CallSlot<> mCreditCall, mRubyCall;
    std::optional<int64_t> mCredit;
    std::optional<CUserProfile> mProfile;
    uint32_t mStamp = 0;
    bool mIsAsking = false;
    bool mHasMoved = false;
    float mPause = 0;  // seconds until it may ask again
};
