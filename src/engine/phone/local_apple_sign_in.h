#pragma once

#include <string_view>

#include "engine/phone/apple_sign_in.h"

// Sign in with Apple with one account, or a phone that doesn't have it.
class LocalAppleSignIn final : public AppleSignIn {
  public:
    bool Steer(std::string_view command);

    bool IsSupported() const override { return mMood != Mood::None; }
    void OnRevoked(Callback<std::string> listener) override { mOnRevoked = std::move(listener); }
    void CheckCredential(const std::string& user, Callback<bool> isAuthorized) override;
    void QuickLogIn(Done done) override;
    void LogIn(Done done) override;

  private:
    enum class Mood { None, Cancel, Accept, Quick };
    Mood mMood = Mood::None;
    Callback<std::string> mOnRevoked;
};
