#pragma once

#include <string>

#include "engine/callback.h"

struct GamesUser {
    std::string id;
    std::string name;
    std::string idToken;
};

// The phone platform's sign-in for games.
class GamesServices {
  public:
    virtual void Activate() = 0;  // once, before anything else
    virtual bool IsAuthenticated() const = 0;
    virtual const GamesUser& GetUser() const = 0;
    virtual void Authenticate(Callback<bool> done) = 0;
    virtual void SignOut() = 0;

  protected:
    ~GamesServices() = default;
};
