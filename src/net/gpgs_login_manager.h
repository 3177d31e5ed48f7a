#pragma once

#include <string>

#include "engine/phone/games_services.h"
#include "net/identity_provider.h"

// Signs in through the phone platform's games services.
class CGPGSLoginManager final : public IdentityProvider {
  public:
    static CGPGSLoginManager& GetInstance();

    void Init();
    void TryLogin(Callback<bool> callback);  // while one is under way, the newest callback gets its result
    void LogOut();                           // who it was stays known

    bool IsLoggedIn() const { return mLoggedIn; }
    bool IsAccountValid() const { return !mUser.idToken.empty() && !mUser.id.empty(); }
    std::string GetUserId() const { return "gu" + mUser.id; }

    void SignIn(Callback<bool> callback) override { TryLogin(std::move(callback)); }
    void SignOut() override { LogOut(); }
    bool IsSignedIn() const override { return mLoggedIn; }
    std::string GetAccountId() const override { return IsAccountValid() ? GetUserId() : ""; }
    bool Adopt() override;

  private:
    void TakeUser();

    Callback<bool> mLoginResultCallback;
    GamesUser mUser;
    bool mInitialized = false;
    bool mTryLogin = false;
    bool mLoggedIn = false;
};
