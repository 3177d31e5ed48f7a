#pragma once

#include "net/session_scope.h"

// The feed of other players' big wins, and the congratulations for them.
class CBigwinManager : public SessionData {
  public:
    static CBigwinManager& GetInstance();
    void Update() {}  // each frame

    bool CheckSendCong() const { return false; }  // a congratulation is on its way
    void ClearLastBigwinId() {}                   // the next load starts over
    void Clear() override {}
};
