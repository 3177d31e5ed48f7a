/*
 * Plays the games sign-in with one fixed user, keeping the signed-in state in Preferences and not
 * in the object.
 */
#include "engine/phone/local_games_services.h"

#include "engine/phone/local_phone.h"
#include "engine/preferences.h"

namespace {

constexpr const char* kSignedIn = "local.games";

}  // namespace

bool LocalGamesServices::Steer(std::string_view command) {
    // Any command but "accept" makes later sign-ins fail.
    mAccepts = command == "accept";
    return mAccepts || command == "cancel";
}

bool LocalGamesServices::IsAuthenticated() const {
    return Preferences::Get().Has(kSignedIn);
}

const GamesUser& LocalGamesServices::GetUser() const {
    static const GamesUser kUser{"2000000001", "Greta", "local+games/token"};
    return kUser;
}

void LocalGamesServices::Authenticate(Callback<bool> done) {
    // A refused sign-in leaves an earlier one standing; only SignOut removes it.
    if (mAccepts) Preferences::Get().SetInt(kSignedIn, 1);
    LocalPhone::NextFrame([done = std::move(done), accepts = mAccepts] { done(accepts); });
}

void LocalGamesServices::SignOut() {
    Preferences::Get().Delete(kSignedIn);
}
