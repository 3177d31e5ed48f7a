#pragma once

#include <string>

#include "engine/callback.h"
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

    void SignOut() override { LogOut(); }
    std::string GetAccountId() const override { return IsAccountValid() ? GetUserId() : ""; }
    // Makes the one who signed in the account of the next sign-in at the game server. False without a usable
    // identity.
    bool Adopt();

  private:
    void TakeUser();

    Callback<bool> mLoginResultCallback;
    GamesUser mUser;
    bool mInitialized = false;
    bool mTryLogin = false;
    bool mLoggedIn = false;
};
