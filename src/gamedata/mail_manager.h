#pragma once

#include "net/request_result.h"
#include "net/session_scope.h"

// The player's mailbox.
class CMailManager : public SessionData {
  public:
    static CMailManager& GetInstance();

    void LoadMailList(OnRequestResult1 callback) { callback.Fire(false); }
    bool IsMailReady() const { return false; }
    int GetMailCount() const { return 0; }
    void SetMailUpdated() {}                  // it is loaded again when next shown
    bool IsReading() const { return false; }  // a mail is on its way
    void Clear() override {}
};
