/*
 * Plays the sign-in with one fixed account, with answers that follow the mood last set through
 * Steer. Results go out through LocalPhone::NextFrame, not from within the call.
 */
#include "engine/phone/local_apple_sign_in.h"

#include <map>

#include "engine/phone/local_phone.h"

namespace {

constexpr const char* kUser = "3000000001.local";

}  // namespace

bool LocalAppleSignIn::Steer(std::string_view command) {
    if (command == "revoke") {
        // Copies the listener, so the stored one can be told again.
        LocalPhone::NextFrame([listener = mOnRevoked] { listener(kUser); });
        return true;
    }
    static const std::map<std::string_view, Mood> kMoods = {
        {"none", Mood::None}, {"cancel", Mood::Cancel}, {"accept", Mood::Accept}, {"quick", Mood::Quick}};
    auto mood = kMoods.find(command);
    // An unknown command leaves the mood as it was.
    if (mood != kMoods.end()) mMood = mood->second;
    return mood != kMoods.end();
}

void LocalAppleSignIn::CheckCredential(const std::string& user, Callback<bool> isAuthorized) {
    // Worked out now, so a later Steer doesn't change an answer under way.
    const bool isKnown = mMood == Mood::Accept && user == kUser;
    LocalPhone::NextFrame([isAuthorized = std::move(isAuthorized), isKnown] { isAuthorized(isKnown); });
}

void LocalAppleSignIn::QuickLogIn(Done done) {
    AppleCredential credential{.error = "no saved credential"};
    // Mood::Accept fails here too: that account comes only through LogIn.
    if (mMood == Mood::Quick) credential = {.user = kUser};
    LocalPhone::NextFrame([done = std::move(done), credential] { done(credential); });
}

void LocalAppleSignIn::LogIn(Done done) {
    AppleCredential credential{.error = "cancelled"};
    if (mMood == Mood::Accept) credential = {"", kUser, "ada@example.com", "Ada", "bG6mDOomDCMqjWR="};
    LocalPhone::NextFrame([done = std::move(done), credential] { done(credential); });
}
