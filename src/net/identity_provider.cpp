/*
 * Maps a login mode to the singleton that handles it, so callers can sign out or ask for an
 * account id without knowing which provider it is.
 */
#include "net/identity_provider.h"

#include "net/account_info.h"
#include "net/apple_sign_in_manager.h"
#include "net/facebook_manager.h"
#include "net/gpgs_login_manager.h"

IdentityProvider* IdentityProvider::Find(int loginMode) {
    switch (loginMode) {
        case CAccountInfo::LOGIN_MODE_FACEBOOK:
            return &CFacebookManager::GetInstance();
        case CAccountInfo::LOGIN_MODE_APPLE:
            return &CAppleSignInManager::GetInstance();
        case CAccountInfo::LOGIN_MODE_GOOGLE:
            return &CGPGSLoginManager::GetInstance();
        default:
            return nullptr;
    }
}

std::string GetStoredIdentity(int loginMode) {
    const IdentityProvider* provider = IdentityProvider::Find(loginMode);
    // The guest id stands in only where the mode has no provider, not where a provider's user is
    // unknown.
    return provider ? provider->GetAccountId() : CAccountInfo::GetInstance().LoadGuestId();
}
