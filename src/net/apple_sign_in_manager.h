#pragma once

#include <string>

#include "engine/callback.h"
#include "engine/phone/apple_sign_in.h"
#include "net/identity_provider.h"

// Sign in with Apple. The phone keeps the player's id, e-mail and name encrypted, because Apple tells them
// only once.
class CAppleSignInManager final : public IdentityProvider {
  public:
    struct CLoginInfo {
        std::string id;
        std::string email;
        std::string name;
        std::string token;  // a placeholder after a sign-in that gave none
    };
    using LoginCallback = Callback<bool, const CLoginInfo&>;

    static CAppleSignInManager& GetInstance();
    bool IsPlatformSupported() const;

    // The action hears when the player takes the permission back. False when there is no such service.
    bool Init(Callback<std::string> revokeCallback);

    // False without the service. Somebody who is signed in is answered at once.
    bool Login(LoginCallback callback);

    std::string GetId() const;  // as stored
    std::string GetEmail() const;
    std::string GetName() const;

    void SignOut() override { mLoggedOn = false; }
    std::string GetAccountId() const override { return GetId(); }

  private:
    void LoginWithStoredId();
    void QuickLogin();
    void FullLogin();
    void TakeCredential(const AppleCredential& credential);
    void Store() const;
    void Finish(bool isSucceeded);

    LoginCallback mLoginCallback;
    Callback<std::string> mCredentialRevokeCallback;
    CLoginInfo mLoginInfo;
    bool mIsInitialized = false;
    bool mOnTryLogin = false;
    bool mLoggedOn = false;
};
