#pragma once

#include <string_view>

#include "engine/phone/apple_sign_in.h"

// Sign in with Apple with one account, or a phone that doesn't have it.
class LocalAppleSignIn final : public AppleSignIn {
  public:
    bool Steer(std::string_view command);

    bool IsSupported() const override { return mIsSupported; }
    void OnRevoked(Callback<std::string>) override {}
    void CheckCredential(const std::string& user, Callback<bool> isAuthorized) override;
    void QuickLogIn(Done done) override;
    void LogIn(Done done) override;

  private:
    bool mIsSupported = false;
    bool mAccepts = false;
};
