#pragma once

#include "engine/callback.h"

inline namespace MYNETWORK {

// Where every answer ends that says the account's session is over, because it signed in elsewhere. The
// current scene installs what the player then sees.
class CNetworkCommonMng {
  public:
    static CNetworkCommonMng& GetInstance();

    void SetSessionErrorCallback(Callback<> action) { mSessionErrorCallback = std::move(action); }
    void OnSessionError();

    // From such an answer to the next sign-in: whoever repeats failed requests stops.
    bool IsSessionLost() const { return mSessionLost; }
    void OnSignedIn() { mSessionLost = false; }

  private:
    Callback<> mSessionErrorCallback;
    bool mSessionLost = false;
};

}  // namespace MYNETWORK
