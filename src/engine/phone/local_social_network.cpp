/*
 * Plays a social network from fixed data. Whether somebody is signed in, and with or without the
 * permission for friends, is one number in Preferences: LogIn writes it, LogOut deletes it, and
 * the token and the queries read it. Steer sets how dialogs end. Answers go through LocalPhone's
 * queue, so done runs in a later Update.
 */
#include "engine/phone/local_social_network.h"

#include "engine/phone/local_phone.h"
#include "engine/preferences.h"

namespace {

constexpr const char* kSocialSignedIn = "local.social";
constexpr int kWithFriends = 1, kWithoutFriends = 2;  // what the sign-in has granted

struct Person {
    const char* id;
    const char* firstName;
    const char* lastName;
};
constexpr Person kFriends[] = {
    {"100200301", "Clara", "Winter"}, {"100200302", "Oscar", "Lind"}, {"100200304", "Mira", "Sol"}};

Json MakePlayer() {
    return Json::Object()
        .Set("first_name", "Anna")
        .Set("last_name", "Smith")
        .Set("email", "anna.smith@example.com")
        .Set("token_for_business", "local-business-token");
}

bool SharesFriends() {
    return Preferences::Get().GetInt(kSocialSignedIn, 0) == kWithFriends;
}

// Without the permission the result is an empty list under "data" and not an error, so a caller
// can't tell it from a player without friends by this answer alone.
Json MakeFriends() {
    Json list = Json::Array();
    if (!SharesFriends()) return Json::Object().Set("data", std::move(list));
    for (const Person& person : kFriends) {
        list.Push(Json::Object()
                      .Set("id", person.id)
                      .Set("first_name", person.firstName)
                      .Set("last_name", person.lastName));
    }
    return Json::Object().Set("data", std::move(list));
}

void Answer(SocialNetwork::Done done, SocialAnswer answer) {
    LocalPhone::NextFrame([done = std::move(done), answer = std::move(answer)] { done(answer); });
}

}  // namespace

bool LocalSocialNetwork::Steer(std::string_view command) {
    mWithholdsFriends = command == "withhold";
    mAccepts = mWithholdsFriends || command == "accept";
    return mAccepts || command == "cancel";
}

void LocalSocialNetwork::Init(const std::string&, const std::string&, Callback<> done) {
    mIsInitialized = true;
    LocalPhone::NextFrame([done = std::move(done)] { done(); });
}

bool LocalSocialNetwork::IsLoggedIn() const {
    return Preferences::Get().Has(kSocialSignedIn);
}

// The references are to statics and stay valid after a sign-out, but a held one doesn't follow the
// change: ask again after LogIn or LogOut.
const SocialToken& LocalSocialNetwork::GetToken() const {
    static const SocialToken kNobody;
    static const SocialToken kPlayer{
        "local+social/token", "1000000001", {"public_profile", "email", "user_friends"}};
    static const SocialToken kShyPlayer{"local+social/token", "1000000001", {"public_profile", "email"}};
    if (!IsLoggedIn()) return kNobody;
    return SharesFriends() ? kPlayer : kShyPlayer;
}

// The number is stored before the answer is queued, so IsLoggedIn is already true while done still
// waits. A cancelled dialog leaves an earlier sign-in as it was.
void LocalSocialNetwork::LogIn(const std::vector<std::string>&, Done done) {
    if (mAccepts)
        Preferences::Get().SetInt(kSocialSignedIn, mWithholdsFriends ? kWithoutFriends : kWithFriends);
    // Withholding lasts for one sign-in: after "withhold" the first LogIn stores 2 and the next
    // one stores 1.
    mWithholdsFriends = false;
    AnswerDialog(std::move(done));
}

void LocalSocialNetwork::LogOut() {
    Preferences::Get().Delete(kSocialSignedIn);
}

// Paths are matched by their beginning, so "me/friends?limit=5" is answered like "me/friends". A
// path that matches neither prefix gives the player.
void LocalSocialNetwork::Query(const std::string& path, Done done) {
    SocialAnswer answer;
    if (!IsLoggedIn()) {
        answer.error = "not signed in";
    } else if (path.starts_with("me/friends")) {
        answer.result = MakeFriends();
    } else if (path.starts_with("me/apprequests")) {
        answer.result = Json::Object().Set("data", Json::Array());
    } else {
        answer.result = MakePlayer();
    }
    Answer(std::move(done), std::move(answer));
}

void LocalSocialNetwork::Delete(const std::string&) {}

void LocalSocialNetwork::ShareLink(const std::string&, Done done) {
    AnswerDialog(std::move(done));
}

void LocalSocialNetwork::SendRequest(const std::string&, const std::string&, const std::vector<std::string>&,
                                     const std::string&, Done done) {
    AnswerDialog(std::move(done));
}

void LocalSocialNetwork::AnswerDialog(Done done) const {
    SocialAnswer answer;
    answer.isCancelled = !mAccepts;
    Answer(std::move(done), std::move(answer));
}
