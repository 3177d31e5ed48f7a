#include "engine/phone/local_apple_sign_in.h"

#include "engine/phone/local_phone.h"

namespace {

constexpr const char* kUser = "3000000001.local";

}  // namespace

bool LocalAppleSignIn::Steer(std::string_view command) {
    mIsSupported = command != "none";
    mAccepts = command == "accept";
    return mAccepts || command == "cancel" || command == "none";
}

void LocalAppleSignIn::CheckCredential(const std::string& user, Callback<bool> isAuthorized) {
    const bool isKnown = mAccepts && user == kUser;
    LocalPhone::NextFrame([isAuthorized = std::move(isAuthorized), isKnown] { isAuthorized(isKnown); });
}

void LocalAppleSignIn::QuickLogIn(Done done) {
    LocalPhone::NextFrame([done = std::move(done)] { done({.error = "no saved credential"}); });
}

void LocalAppleSignIn::LogIn(Done done) {
    AppleCredential credential{.error = "cancelled"};
    if (mAccepts) credential = {"", kUser, "ada@example.com", "Ada", "bG9jYWwtYXBwbGU="};
    LocalPhone::NextFrame([done = std::move(done), credential] { done(credential); });
}
