#pragma once

#include <string_view>

#include "engine/phone/games_services.h"

// Games services with one account, or with none that signs in.
class LocalGamesServices final : public GamesServices {
  public:
    bool Steer(std::string_view command);

    void Activate() override {}
    bool IsAuthenticated() const override { return !mUser.id.empty(); }
    const GamesUser& GetUser() const override { return mUser; }
    void Authenticate(Callback<bool> done) override;
    void SignOut() override { mUser = {}; }

  private:
    GamesUser mUser;
    bool mAccepts = false;
};
