/*
 * Signs the player in with Apple and remembers who it was. Without a stored id, Login goes
 * straight to the full sign-in. With one it asks whether the credential still holds, then tries
 * the quick sign-in, and falls back to the full one. Every path ends in Finish, which settles the
 * state and fires the login callback. Only the full sign-in writes to the preferences.
 */
#include "net/apple_sign_in_manager.h"

#include "base/aes_cipher.h"
#include "base/format.h"
#include "base/log.h"
#include "base/settings.h"
#include "engine/phone/phone.h"
#include "engine/preferences.h"

namespace {

constexpr const char* IDK = "aeid";
constexpr const char* EMAILK = "aeem";
constexpr const char* NAMEK = "aenm";

AppleSignIn& Service() {
    return Phone::Get().apple;
}

std::string Load(const char* key) {
    // A value that can't be decrypted reads as empty, and for the id that means the same as no
    // stored sign-in.
    return AES256Cipher::AES_decrypt(Preferences::Get().GetText(key), Settings().appleKey).value_or("");
}

void Save(const char* key, const std::string& text) {
    // Empty text is skipped and the old entry kept. Apple gives the e-mail only at the first
    // authorization, so a later full sign-in without one must not wipe it.
    auto cipher = text.empty() ? std::nullopt : AES256Cipher::AES_encrypt(text, Settings().appleKey);
    if (cipher) Preferences::Get().SetText(key, *cipher);
}

}  // namespace

CAppleSignInManager& CAppleSignInManager::GetInstance() {
    static CAppleSignInManager instance;
    return instance;
}

bool CAppleSignInManager::IsPlatformSupported() const {
    return Service().IsSupported();
}

bool CAppleSignInManager::Init(Callback<std::string> revokeCallback) {
    // A second call returns false and its callback is not taken.
    if (!IsPlatformSupported() || mIsInitialized) return false;
    mIsInitialized = true;
    mCredentialRevokeCallback = std::move(revokeCallback);
    Service().OnRevoked(Callback<std::string>::Process([this](const std::string& reason) {
        // Login chooses the full sign-in by the missing id, so a later run starts there. The
        // stored e-mail and name stay.
        Preferences::Get().Delete(IDK);
        mCredentialRevokeCallback(reason);
    }));
    return true;
}

bool CAppleSignInManager::Login(LoginCallback callback) {
    if (!IsPlatformSupported()) return false;
    // True means only that a sign-in is under way; the result comes through the callback. The
    // callback of this second call is not kept, and the first caller gets the answer.
    if (mOnTryLogin) return true;
    mLoginCallback = std::move(callback);
    if (mLoggedOn) {
        // The callback fires before Login returns, with the data of the earlier sign-in.
        Finish(true);
        return true;
    }
    // Set before the service is asked, so that Finish can clear it even if the answer comes at
    // once.
    mOnTryLogin = true;
    if (GetId().empty()) {
        FullLogin();
    } else {
        LoginWithStoredId();
    }
    return true;
}

void CAppleSignInManager::LoginWithStoredId() {
    Service().CheckCredential(
        GetId(), Callback<bool>::Process([this](bool isAuthorized) {
            if (!isAuthorized) return QuickLogin();
            // The check brings no identity token, so the one from the settings is used, as
            // TakeCredential does when Apple sends none.
            mLoginInfo = {GetId(), GetEmail(), GetName(), Settings().applePlaceholderToken};
            Finish(true);
        }));
}

void CAppleSignInManager::QuickLogin() {
    Service().QuickLogIn(AppleSignIn::Done::Process([this](const AppleCredential& credential) {
        if (!credential.error.empty()) {
            LogWarn(Format("CAppleSignInManager.QuickLogin error : {0}", credential.error));
            // With the id gone, the next attempt skips the check and the quick sign-in, even if
            // the full one below fails.
            Preferences::Get().Delete(IDK);
            return FullLogin();
        }
        TakeCredential(credential);
        // The quick sign-in may come without a name or an e-mail, so the gaps are filled from what
        // the full one stored.
        if (mLoginInfo.name.empty()) mLoginInfo.name = GetName();
        if (mLoginInfo.email.empty()) mLoginInfo.email = GetEmail();
        Finish(true);
    }));
}

void CAppleSignInManager::FullLogin() {
    Service().LogIn(AppleSignIn::Done::Process([this](const AppleCredential& credential) {
        if (!credential.error.empty()) {
            LogWarn(Format("CAppleSignInManager.TryLogin error : {0}", credential.error));
            return Finish(false);
        }
        TakeCredential(credential);
        // Set before Store, so that later sign-ins by the stored id find this name too.
        if (mLoginInfo.name.empty()) mLoginInfo.name = "guest";
        Store();
        Finish(true);
    }));
}

void CAppleSignInManager::TakeCredential(const AppleCredential& credential) {
    mLoginInfo = {credential.user, credential.email, credential.fullName, credential.identityToken};
    if (mLoginInfo.token.empty()) mLoginInfo.token = Settings().applePlaceholderToken;
}

void CAppleSignInManager::Store() const {
    Save(IDK, mLoginInfo.id);
    Save(EMAILK, mLoginInfo.email);
    Save(NAMEK, mLoginInfo.name);
}

void CAppleSignInManager::Finish(bool isSucceeded) {
    // Both flags are settled before the callback fires, so it may call Login again: after a
    // failure that starts a new attempt. A failure hands over an empty CLoginInfo.
    mOnTryLogin = false;
    mLoggedOn = isSucceeded;
    mLoginCallback.Fire(isSucceeded, isSucceeded ? mLoginInfo : CLoginInfo());
}

std::string CAppleSignInManager::GetId() const {
    return Load(IDK);
}
std::string CAppleSignInManager::GetEmail() const {
    return Load(EMAILK);
}
std::string CAppleSignInManager::GetName() const {
    return Load(NAMEK);
}
