/*
 * Holds the one set of build settings and overwrites parts of it from a server address or from the
 * environment.
 */
#include "base/settings.h"

#include <cstdlib>

// Built at the first call and handed out by reference, so callers see later changes unless they
// keep copies.
BuildSettings& Settings() {
    static BuildSettings settings;
    return settings;
}

void UseServer(const std::string& host) {
    BuildSettings& settings = Settings();
    settings.webHost = settings.supportHost = settings.contentHost = settings.pictureHost = host;
    // The pages are strings of their own and don't follow `webHost`, so each is built anew.
    settings.termsPage = host + "/pages/terms";
    settings.privacyPage = host + "/pages/privacy";
    settings.fanPage = host + "/pages/fans";
    settings.storePage = host + "/pages/store";
}

void ReadSettingsFromEnvironment() {
    BuildSettings& settings = Settings();
    // The pairs hold references, so assigning to `setting` below writes into the shared settings.
    const std::pair<const char*, std::string&> variables[] = {
        {"CASINO_GUEST_KEY", settings.guestKey},
        {"CASINO_APPLE_KEY", settings.appleKey},
        {"CASINO_STORE_KEY", settings.storePublicKey},
        {"CASINO_SOCIAL_APP", settings.socialAppId},
    };
    for (const auto& [name, setting] : variables) {
        // An unset variable keeps the default, but one set to an empty text replaces it.
        if (const char* value = std::getenv(name)) setting = value;
    }
    if (const char* host = std::getenv("CASINO_SERVER")) UseServer(host);
}
