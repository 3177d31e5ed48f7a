/*
 * Runs the sign-in as a chain of server calls: Login sends the identity, OnStarted stores the keys
 * it gets and goes straight on to LoginToServer, and OnLoggedIn stores the player's data and the
 * session. Both steps report through the one mCallback, so the caller hears of the first failure
 * or of the final success. Linking is a second chain, from GuestToFB through the Facebook login to
 * Link and OnLinked. It overwrites the shared CAccountInfo on the way, so a copy is taken first
 * and FailLink puts it back.
 */
#include "net/login_manager.h"

#include "base/byte_util.h"
#include "net/facebook_manager.h"
#include "net/identity_provider.h"
#include "net/network_common_mng.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

// None of these knows of a session yet, so no "ret" ends one.
constexpr CallSpec LoginSpec(const char* path, SessionKeys keys) {
    // With seesFailures the handlers get failed answers too, which is why each of them tests
    // IsSucceeded itself.
    return {.path = path, .keys = keys, .sessionErrors = false, .seesFailures = true};
}

constexpr CallSpec kStart = LoginSpec(CURLInfo::URL_START, SessionKeys::None);
constexpr CallSpec kLogin = LoginSpec(CURLInfo::URL_LOGIN, SessionKeys::Login);
constexpr CallSpec kCreateGuest = LoginSpec(CURLInfo::URL_MAKE_GUEST, SessionKeys::None);
constexpr CallSpec kLink = LoginSpec(CURLInfo::URL_CHANGE_ID, SessionKeys::Login);
// Any ret counts as a success here, so the chat server's status is read from the answer whatever
// the server thinks of the player.
constexpr CallSpec kPing{
    .path = CURLInfo::URL_CU, .keys = SessionKeys::None, .succeeds = IsAnyRet, .sessionErrors = false};

// Translates the second step's ret only; OnStarted has its own two codes. Several values can share
// a reason, so 20, 21 and 22 all give LR_INVALID_TOKEN, and a value not listed becomes
// LR_LOGIN_FAILED, which callers may try again.
int GetFailureCode(int ret) {
    switch (ret) {
        case 9:
            return CLoginManager::LR_BLOCKED;
        case 16:
        case 19:
            return CLoginManager::LR_NO_ACCOUNT;
        case 20:
        case 21:
        case 22:
            return CLoginManager::LR_INVALID_TOKEN;
        case 30:
            return CLoginManager::LR_AUTH_MISSING;
        case 31:
            return CLoginManager::LR_INVALID_AUTH1;
        case 32:
            return CLoginManager::LR_INVALID_AUTH2;
        default:
            return CLoginManager::LR_LOGIN_FAILED;
    }
}

// Google's token is put in Base64 before it is made fit for a URL; the other modes' tokens get
// only the second treatment.
std::string MakeStartToken(const std::string& token, int loginMode) {
    const bool isGoogle = loginMode == CAccountInfo::LOGIN_MODE_GOOGLE;
    return CByteUtil::ToUrlSafe(isGoogle ? CByteUtil::ToBase64UTF8(token) : token);
}

}  // namespace

CLoginManager& CLoginManager::GetInstance() {
    static CLoginManager instance;
    return instance;
}

void CLoginManager::Login(const std::string& userId, const std::string& token, bool isGuest, int loginMode,
                          OnRequestResult2 callback) {
    mCallback = std::move(callback);
    mStart.Clear();  // an earlier sign-in may have been for somebody else
    mLogin.Clear();
    mStart.Call(
        kStart,
        {{"userid", userId}, {"token", MakeStartToken(token, loginMode)}, {"gt", isGuest}, {"lm", loginMode}},
        {}, [this](ServerAnswer& answer) {
            OnStarted(answer);
            return true;
        });
}

void CLoginManager::OnStarted(const ServerAnswer& answer) {
    // Only ret 10 says that the credential itself is bad. Any other failure is reported as one
    // that may pass.
    if (!answer.IsSucceeded())
        return mCallback.Fire(false, answer.ret == 10 ? LR_INVALID_AUTH3 : LR_START_FAILED);
    // The keys must be stored before LoginToServer, whose call is sent with SessionKeys::Login.
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.ep = answer.json.GetString("ep");
    account.hc = answer.json.GetString("hc");
    account.chatServerStatus = answer.json.GetInt("cs", 0) != 0;
    // The empty callback leaves the one given to Login in place, and that one then gets the second
    // step's result.
    LoginToServer({});
}

void CLoginManager::LoginToServer(OnRequestResult2 callback) {
    if (callback) mCallback = std::move(callback);
    const CAccountInfo& account = CAccountInfo::GetInstance();
    CallInfo info{{"lm", account.loginMode}};
    info.AddUserName();
    if (account.IsEmailValid()) info.Add("em", account.email);
    // The same double encoding as for a Google token in MakeStartToken: Base64 first, then the
    // form that fits a URL.
    if (account.CheckTokenForBusiness()) {
        info.Add("tfb2", CByteUtil::ToUrlSafe(CByteUtil::ToBase64UTF8(account.tfb)));
    }
    // Both must hold, the flag and the mode, before the guest password is sent.
    if (account.guest && account.loginMode == CAccountInfo::LOGIN_MODE_GUEST) {
        info.Add("pw", CByteUtil::ToUrlSafe(account.guestPW));
    }
    info.Add("pf", 1);
    mLogin.Call(kLogin, info, {}, [this](ServerAnswer& answer) {
        OnLoggedIn(answer);
        return true;
    });
}

void CLoginManager::OnLoggedIn(const ServerAnswer& answer) {
    if (!answer.IsSucceeded()) return mCallback.Fire(false, GetFailureCode(answer.ret));
    // Data and session are stored before OnSignedIn ends the lost state, so whoever then resumes
    // its requests, and the callback after it, finds the new session in place.
    CUserData::GetInstance().Parse(answer.json);
    CAccountInfo::GetInstance().ParseSession(answer.json);
    CNetworkCommonMng::GetInstance().OnSignedIn();
    // The 1 equals LR_LOGIN_FAILED, so a caller has to look at the bool before the number.
    mCallback.Fire(true, 1);
}

void CLoginManager::CreateGuestAccount(OnRequestResult6 callback) {
    mCreateGuest.Call(kCreateGuest, CallInfo::Text("n"), std::move(callback), [](ServerAnswer& answer) {
        std::string id = answer.json.GetString("id");
        // A success without an id is of no use to the caller and counts as a failure, with
        // whatever message the answer holds.
        if (answer.IsSucceeded() && !id.empty()) return CallResult<std::string>(std::move(id));
        return CallResult<std::string>::Failed(answer.json.GetString("msg"));
    });
}

void CLoginManager::LogToCCU() {
    mPing.Call(kPing, {{"id", CAccountInfo::GetInstance().id}}, {}, [](ServerAnswer& answer) {
        CAccountInfo::GetInstance().chatServerStatus = answer.json.GetInt("cs", 0) != 0;
        return true;
    });
}

// Refuses before anything is changed, also when the account is a Facebook one already; the
// callback isn't even stored then.
bool CLoginManager::GuestToFB(OnRequestResult1 callback) {
    const int formerMode = CAccountInfo::GetInstance().loginMode;
    // Taken before the Facebook login, which replaces the account's id; the handler below keeps
    // its own copy for the server.
    const std::string formerId = GetStoredIdentity(formerMode);
    if (formerId.empty() || formerMode == CAccountInfo::LOGIN_MODE_FACEBOOK) return false;
    mGuestToFBCallback = std::move(callback);
    // A copy of the whole account from before the Facebook login, for FailLink to restore whether
    // that login or the server's link fails.
    mBeforeLink = CAccountInfo::GetInstance();
    CFacebookManager::GetInstance().LoginToFacebook(
        Callback<bool>::Process([this, formerId](bool isSucceeded) {
            if (isSucceeded) {
                Link(formerId);
            } else {
                FailLink();
            }
        }));
    return true;
}

// By now the account's id, token and names are the social network's.
void CLoginManager::Link(const std::string& formerId) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    CallInfo info;
    if (account.IsBase64NameValid()) info.Add("un", account.userNameBase64);
    // The server gets both identities: uid and utk are the new one with its token, gid is the
    // former one that is to be linked.
    info.Add("uid", account.id).Add("utk", CByteUtil::ToUrlSafe(account.token)).Add("gid", formerId);
    mLink.Call(kLink, info, {}, [this](ServerAnswer& answer) {
        OnLinked(answer);
        return true;
    });
}

void CLoginManager::OnLinked(const ServerAnswer& answer) {
    if (!answer.IsSucceeded()) return FailLink();
    CAccountInfo& account = CAccountInfo::GetInstance();
    // loginMode is used here to find the former provider, so this comes before the login settings
    // are switched to Facebook. A mode without a provider has nothing to sign out of.
    if (IdentityProvider* former = IdentityProvider::Find(account.loginMode)) former->SignOut();
    account.EnableAppleAutoLogin(false);
    account.EnableGoogleAutoLogin(false);
    account.EnableFacebookLogin(true);
    account.DeleteGuestAutoLogin();
    account.ep = answer.json.GetString("ep");
    account.hc = answer.json.GetString("hc");
    account.session = answer.json.GetString("session");
    account.guest = false;
    mGuestToFBCallback.Fire(true);
}

// The session is still the former account's, so everything must name that one again.
void CLoginManager::FailLink() {
    CAccountInfo::GetInstance() = mBeforeLink;
    mGuestToFBCallback.Fire(false);
}

// Turns off the automatic login of all three providers and deletes the guest's, whichever was in
// use, so none of them is left for the next start.
void CLoginManager::LogoutFromFacebook() {
    CFacebookManager::GetInstance().SignOut();
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.EnableAppleAutoLogin(false);
    account.EnableGoogleAutoLogin(false);
    account.EnableFacebookLogin(false);
    account.DeleteGuestAutoLogin();
}

// Drops the callers of a sign-in or link, so that they aren't told of it once their session is
// over.
void CLoginManager::Clear() {
    mCallback = {};
    mGuestToFBCallback = {};
}
