#include "engine/phone/local_games_services.h"

#include "engine/phone/local_phone.h"

bool LocalGamesServices::Steer(std::string_view command) {
    mAccepts = command == "accept";
    return mAccepts || command == "cancel";
}

void LocalGamesServices::Authenticate(Callback<bool> done) {
    if (mAccepts) mUser = {"2000000001", "greta@example.com", "Greta", "local+games/token"};
    LocalPhone::NextFrame([done = std::move(done), accepts = mAccepts] { done(accepts); });
}
