/*
 * Signs the player in to the social network, copies token and profile into CAccountInfo, and
 * passes on friends, shares and requests. A login runs from LoginToFacebook through the network's
 * own login to ProcessLogin, which takes the token and asks for the profile, and it ends in
 * OnUserInfo, which answers mLoginCallback. The other operations carry their callback inside the
 * request and leave mLoginCallback alone.
 */
#include "net/facebook_manager.h"

#include <algorithm>

#include "base/log.h"
#include "base/settings.h"
#include "engine/phone/phone.h"
#include "engine/phone/social_network.h"
#include "net/account_info.h"

namespace {

const std::vector<std::string> kPermissions = {"public_profile", "email", "user_friends"};

SocialNetwork& Network() {
    return Phone::Get().social;
}

SocialNetwork::Done WhenAnswered(std::function<void(const SocialAnswer&)> action) {
    return SocialNetwork::Done::Process(std::move(action));
}

// For dialogs that the player may close.
SocialNetwork::Done ReportOutcome(CFacebookManager::OnFBActionCallback callback) {
    return WhenAnswered(
        [callback = std::move(callback)](const SocialAnswer& answer) { callback(answer.IsOk()); });
}

}  // namespace

CFacebookManager& CFacebookManager::GetInstance() {
    static CFacebookManager instance;
    return instance;
}

void CFacebookManager::Start(OnFBActionCallback callback) {
    if (IsInitialized()) return callback(true);
    // The callback hears the state found after Init, so an Init that didn't work is answered with
    // false.
    Network().Init(
        Settings().socialAppId, "en_US",
        Callback<>::Process([this, callback = std::move(callback)] { callback(IsInitialized()); }));
}

bool CFacebookManager::IsInitialized() const {
    return Network().IsInitialized();
}

void CFacebookManager::LoginToFacebook(OnFBActionCallback callback) {
    // Stored before the check for a running login, so that login's answer goes to the newest
    // caller.
    mLoginCallback = std::move(callback);
    if (mWaitLogin) return LogWarn("CFacebookManager.LoginToFacebook => wait login");
    if (IsSignedIn()) {
        LogWarn("CFacebookManager.LoginToFacebook => already logged in");
        // The empty callback makes ProcessLogin keep the one stored above.
        ProcessLogin({});
        return;
    }
    mWaitLogin = true;
    Network().LogIn(kPermissions, WhenAnswered([this](const SocialAnswer&) {
                        mWaitLogin = false;
                        // The network's answer isn't read; being signed in afterwards is what
                        // counts. Without that the caller hears false here, while after a sign-in
                        // the answer comes later, from OnUserInfo.
                        if (!ProcessLogin({})) mLoginCallback.Fire(false);
                    }));
}

bool CFacebookManager::ProcessLogin(OnFBActionCallback callback) {
    if (callback) mLoginCallback = std::move(callback);
    if (!IsSignedIn()) return false;
    TakeToken();
    Network().Query("me?fields=first_name,last_name,email,token_for_business",
                    WhenAnswered([this](const SocialAnswer& answer) { OnUserInfo(answer); }));
    return true;
}

void CFacebookManager::TakeToken() {
    const SocialToken& token = Network().GetToken();
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.token = token.text;
    account.id = token.userId;
    // Read from the token's own list, because the player may grant less than kPermissions asks
    // for.
    mUserFriendPermission = std::ranges::count(token.permissions, "user_friends") > 0;
}

// A failed profile query counts as a failed login, although the player is signed in and TakeToken
// has already filled the account's id and token.
void CFacebookManager::OnUserInfo(const SocialAnswer& answer) {
    if (!answer.IsOk() || !answer.result.IsObject()) return mLoginCallback.Fire(false);
    CAccountInfo& account = CAccountInfo::GetInstance();
    // A field that is missing or isn't a text overwrites the old value with an empty one, for
    // example the e-mail of a player who didn't share it.
    account.firstName = TextOnly(answer.result["first_name"]);
    account.lastName = TextOnly(answer.result["last_name"]);
    account.ValidateUserName();
    account.email = TextOnly(answer.result["email"]);
    account.tfb = TextOnly(answer.result["token_for_business"]);
    mLoginCallback.Fire(true);
}

void CFacebookManager::SignOut() {
    Network().LogOut();
}

bool CFacebookManager::IsSignedIn() const {
    return Network().IsLoggedIn();
}

std::string CFacebookManager::GetAccountId() const {
    return Network().GetToken().userId;
}

// Asks for the whole list again but renews only the token and the friend permission, not the
// profile. The callback's true means that somebody is signed in; whether friends were granted is
// told by IsFriendPermissionEnabled.
void CFacebookManager::ReRequestPermission(OnFBActionCallback callback) {
    Network().LogIn(kPermissions, WhenAnswered([this, callback = std::move(callback)](const SocialAnswer&) {
                        if (IsSignedIn()) TakeToken();
                        callback(IsSignedIn());
                    }));
}

void CFacebookManager::LoadFriendList(OnFriendListCallback callback) {
    Network().Query("me/friends?fields=id,first_name,last_name",
                    WhenAnswered([callback = std::move(callback)](const SocialAnswer& answer) {
                        std::vector<CFBFriend> friends;
                        if (answer.IsOk()) {
                            for (const Json& entry : answer.result["data"].Items()) {
                                if (entry.IsObject()) friends.push_back(CFBFriend::FromEntry(entry));
                            }
                        }
                        // A failed query and an empty list look the same to the caller: false with
                        // no friends.
                        callback(!friends.empty(), friends);
                    }));
}

void CFacebookManager::ShareLink(const std::string& shareUrl, OnFBActionCallback callback) {
    Network().ShareLink(shareUrl, ReportOutcome(std::move(callback)));
}

void CFacebookManager::SendAppRequest(const std::string& title, const std::string& message,
                                      const std::vector<std::string>& userIds, OnFBActionCallback callback) {
    // The network doesn't say to whom it went, so an answer is all there is to know.
    auto done = WhenAnswered([callback = std::move(callback)](const SocialAnswer&) { callback(true); });
    Network().SendRequest(title, message, userIds, "", std::move(done));
}

void CFacebookManager::SendInvite(const std::string& title, const std::string& message,
                                  OnFBActionCallback callback) {
    Network().SendRequest(title, message, {}, "app_non_users", ReportOutcome(std::move(callback)));
}

// Lists the ids first and then deletes the requests one by one, without waiting for the outcome.
// The query asks for at most 200, so any beyond that stay until another call.
void CFacebookManager::ReadAppRequests() {
    Network().Query("me/apprequests?fields=id&limit=200", WhenAnswered([](const SocialAnswer& answer) {
                        if (!answer.IsOk()) return;
                        for (const Json& entry : answer.result["data"].Items()) {
                            const std::string id = TextOnly(entry["id"]);
                            // An empty id would leave "/" as the path, which names no request.
                            if (!id.empty()) Network().Delete("/" + id);
                        }
                    }));
}
