#pragma once

#include "net/session_scope.h"

// The random box in the lobby.
class CRandomBoxManager : public SessionData {
  public:
    static CRandomBoxManager& GetInstance();
    bool IsWatingOpen() const { return false; }  // a box is being opened
    void Clear() override {}
};
