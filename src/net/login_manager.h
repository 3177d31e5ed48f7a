#pragma once

#include <string>

#include "net/account_info.h"
#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace MYNETWORK {

// Signs in at the game server in two steps: an identity and its credential become session keys, and these a
// session with the player's data. Also makes guest accounts, links an account to the social network, and
// tells the server every now and then that the player is still there.
class CLoginManager : public SessionData {
  public:
    // Why a sign-in failed, beside its callback's false.
    static constexpr int LR_START_FAILED = 0;  // the first step, worth another try
    static constexpr int LR_LOGIN_FAILED = 1;  // the second step, worth another try
    static constexpr int LR_NO_ACCOUNT = -1;   // and the stored guest account is void
    static constexpr int LR_BLOCKED = -2;
    static constexpr int LR_INVALID_TOKEN = -3;
    static constexpr int LR_AUTH_MISSING = -4;
    static constexpr int LR_INVALID_AUTH1 = -5;
    static constexpr int LR_INVALID_AUTH2 = -6;
    static constexpr int LR_INVALID_AUTH3 = -30;

    static CLoginManager& GetInstance();

    // The callback gets (true, 1) or (false, one of the codes above).
    void Login(const std::string& userId, const std::string& token, bool isGuest, int loginMode,
               OnRequestResult2 callback);
    void LoginToServer(OnRequestResult2 callback);  // the second step alone; with none the former one is told

    void CreateGuestAccount(OnRequestResult6 callback);  // the new id, or the server's message

    // The account goes on under the social network's identity. False, and no answer, when the phone knows
    // nothing of the account's own identity.
    bool GuestToFB(OnRequestResult1 callback);
    void LogoutFromFacebook();

    void LogToCCU();  // the player is still there
    void Clear() override;

  private:
    void OnStarted(const ServerAnswer& answer);
    void OnLoggedIn(const ServerAnswer& answer);
    void Link(const std::string& formerId);
    void OnLinked(const ServerAnswer& answer);
    void FailLink();

    OnRequestResult2 mCallback;
    OnRequestResult1 mGuestToFBCallback;
    CAccountInfo mBeforeLink;
    CallSlot<> mStart, mLogin, mLink, mPing;
    CallSlot<std::string> mCreateGuest;
};

}  // namespace MYNETWORK
