#include "base/settings.h"

BuildSettings& Settings() {
    static BuildSettings settings;
    return settings;
}

void UseServer(const std::string& host) {
    BuildSettings& settings = Settings();
    settings.webHost = settings.supportHost = settings.contentHost = settings.pictureHost = host;
    settings.termsPage = host + "/pages/terms";
    settings.privacyPage = host + "/pages/privacy";
    settings.fanPage = host + "/pages/fans";
    settings.storePage = host + "/pages/store";
}
