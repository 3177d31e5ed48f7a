/*
 * Runs one platform sign-in at a time and keeps the user it yields, whom Adopt hands to
 * CAccountInfo for the game server. LogOut lowers only the flag, so Adopt can still succeed after
 * it.
 */
#include "net/gpgs_login_manager.h"

#include "engine/phone/phone.h"
#include "net/account_info.h"

CGPGSLoginManager& CGPGSLoginManager::GetInstance() {
    static CGPGSLoginManager instance;
    return instance;
}

void CGPGSLoginManager::Init() {
    if (mInitialized) return;
    mInitialized = true;
    Phone::Get().games.Activate();
}

void CGPGSLoginManager::TryLogin(Callback<bool> callback) {
    // An empty callback doesn't displace the one that already waits.
    if (callback) mLoginResultCallback = std::move(callback);
    if (mTryLogin) return;
    if (Phone::Get().games.IsAuthenticated()) {
        TakeUser();
        return mLoginResultCallback.Fire(true);
    }
    mTryLogin = true;
    Phone::Get().games.Authenticate(Callback<bool>::Process([this](bool isSucceeded) {
        // Lowered before the callback fires, so that the callback may start another try.
        mTryLogin = false;
        if (isSucceeded) TakeUser();
        mLoginResultCallback.Fire(isSucceeded);
    }));
}

void CGPGSLoginManager::TakeUser() {
    mUser = Phone::Get().games.GetUser();
    mLoggedIn = true;
}

void CGPGSLoginManager::LogOut() {
    mLoggedIn = false;
    Phone::Get().games.SignOut();
}

bool CGPGSLoginManager::Adopt() {
    if (!IsAccountValid()) return false;
    // A platform id of 12 is adopted as gu12.
    CAccountInfo::GetInstance().AdoptIdentity(CAccountInfo::LOGIN_MODE_GOOGLE, GetUserId(), mUser.idToken,
                                              mUser.name.empty() ? "GoogleUser" : mUser.name);
    return true;
}
