#pragma once

#include <string>

#include "engine/callback.h"

// What the providers of an identity have in common: the social network, the phone's games services and Apple.
// Guests have none: their account is the phone's own.
class IdentityProvider {
  public:
    static IdentityProvider* Find(int loginMode);  // none for guests

    virtual void SignIn(Callback<bool> callback) = 0;
    virtual void SignOut() = 0;
    virtual bool IsSignedIn() const = 0;
    virtual std::string GetAccountId() const = 0;  // as the game server knows it; empty when unknown

    // Makes the one who signed in the account of the next sign-in at the game server. False without a usable
    // identity.
    virtual bool Adopt() = 0;

  protected:
    ~IdentityProvider() = default;
};

std::string GetStoredIdentity(int loginMode);  // It also gives a guest's id.
