#pragma once

#include <string>

// What the providers of an identity have in common: the social network, the phone's games services and Apple.
// Guests have none: their account is the phone's own.
class IdentityProvider {
  public:
    static IdentityProvider* Find(int loginMode);  // none for guests

    virtual void SignOut() = 0;
    virtual std::string GetAccountId() const = 0;  // as the game server knows it; empty when unknown

  protected:
    ~IdentityProvider() = default;
};

std::string GetStoredIdentity(int loginMode);  // It also gives a guest's id.
