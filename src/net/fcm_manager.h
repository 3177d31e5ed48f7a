#pragma once

#include <deque>
#include <string>

#include "engine/callback.h"

struct PushMessage;

// Push messages. Their only use is a reward code, which waits here until the main scene redeems it.
class CFCMManager {
  public:
    static CFCMManager& GetInstance();

    void Start();  // the phone's push service; once
    void SetMessageRecvCallback(Callback<> listener) { mOnMessageRecvCallback = std::move(listener); }

    // The oldest code that waits; a later message never replaces one. It goes once it has been redeemed.
    bool CheckSDCDMessage() const { return !mCodes.empty(); }
    std::string GetSDCDForMobile() const { return mCodes.empty() ? "" : mCodes.front(); }
    void RemoveSDCD();

  private:
    void OnMessageReceived(const PushMessage& message);

    Callback<> mOnMessageRecvCallback;
    std::deque<std::string> mCodes;
    bool mPushInitialized = false;
};
