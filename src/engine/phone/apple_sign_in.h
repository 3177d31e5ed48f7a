#pragma once

#include <string>

#include "engine/callback.h"

struct AppleCredential {
    std::string error;  // why there is none
    std::string user;
    std::string email;  // Apple tells e-mail and name at the first sign-in only
    std::string fullName;
    std::string identityToken;
};

// Sign in with Apple, on the phones that have it.
class AppleSignIn {
  public:
    using Done = Callback<const AppleCredential&>;

    virtual bool IsSupported() const = 0;
    virtual void OnRevoked(Callback<std::string> listener) = 0;
    virtual void CheckCredential(const std::string& user, Callback<bool> isAuthorized) = 0;
    virtual void QuickLogIn(Done done) = 0;  // without a dialog, if possible
    virtual void LogIn(Done done) = 0;

  protected:
    ~AppleSignIn() = default;
};
