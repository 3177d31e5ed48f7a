#pragma once

#include <string_view>

#include "engine/phone/games_services.h"

// Games services with one account, or with none that signs in. Who is signed in stays so after a restart.
class LocalGamesServices final : public GamesServices {
  public:
    bool Steer(std::string_view command);

    void Activate() override {}
    bool IsAuthenticated() const override;
    const GamesUser& GetUser() const override;
    void Authenticate(Callback<bool> done) override;
    void SignOut() override;

  private:
    bool mAccepts = false;
};
