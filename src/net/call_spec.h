#pragma once

// The account's keys that come before the operation's own.
enum class SessionKeys {
    All,          // ep hc session gk
    SessionLast,  // ep hc gk session
    NoGameKey,    // ep hc session
    Login,        // ep hc
    None
};

// What a call does while its slot is busy: the newest callback gets the answer, or the call is dropped
// together with its callback.
enum class WhileBusy { NewestCallback, Refuse };

inline bool IsRetZero(int ret) {
    return ret == 0;
}
// Of those below 90, unless the operation has no session errors.
inline bool IsAnyRet(int /*ret*/) {
    return true;
}

// The description of one operation. The defaults are what most of them do.
struct CallSpec {
    const char* path = "";  // below "/NewGame/", or a whole URL
    SessionKeys keys = SessionKeys::All;
    bool (*succeeds)(int ret) = IsRetZero;
    bool sessionErrors = true;  // a "ret" of 90 and more says that the session is over
    int missingRet = -1;        // what an answer without "ret" counts as
    WhileBusy whileBusy = WhileBusy::NewestCallback;
    bool seesFailures = false;  // the answer's step also runs for answers that don't succeed
    bool isSpin = false;        // the credit isn't reloaded meanwhile
    // The server may change coins or rubies by it: nor is the credit reloaded meanwhile, and it is after an
    // unknown outcome (net/ledger.h).
    bool carriesValue = false;
};
