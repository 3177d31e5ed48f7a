#pragma once

#include <string>

// What differs from build to build: hosts, keys, ids and the version. Set at start, before anything reads it.
struct BuildSettings {
    // Hosts, without a slash at the end.
    std::string webHost = "http://127.0.0.1:8700";
    std::string supportHost = webHost;
    std::string contentHost = webHost;
    std::string pictureHost = webHost;  // the social network's players' pictures

    // Pages that open in the phone's browser.
    std::string termsPage = webHost + "/pages/terms";
    std::string privacyPage = webHost + "/pages/privacy";
    std::string fanPage = webHost + "/pages/fans";
    std::string storePage = webHost + "/pages/store";

    std::string socialAppId = "100000000000067";
    // The key with which the phone's store signs purchases.
    std::string storePublicKey =
        "MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEAsu9u3vpXkawKuiG3NGW0T9T1w5IEkbKq5QA/n24dJ377"
        "+cXOjNxYfwRYpk3ktbUQpAbOYEy/ltu6UuaWchfyLPxFKu9Y5DrMBWX0aIBMSwhBrPHIN9DiR5q5FNRQ2EVvYmDm"
        "ew2P83wt7vismb5rsA5k62NtLV13feftPLNcEOcHwj8+aJUDuYf8EnwX8qquEWaRa2QSlyguDR7Fi2sD7bmeIIVM"
        "OX68f5t3fxmq7KN7xQ3tCLdIN1mJxaHPgNMLEY9AXnY1sMstYnfwb4xZfFPXar8BUoLj+1/bsGG4XLUWy4hj5CHG"
        "L7pcFUK792Kvgy+QUHfarBj6VtLK15cvZwIDAQAB";

    // These encrypt what the phone keeps of the player's sign-in. 32 characters each.
    std::string guestKey = "dev-Guest#Key.for~local=builds67";
    std::string appleKey = "dev-Apple#Key.for~local=builds67";
    std::string applePlaceholderToken = "0000";

    int clientVersion = 67;
    std::string clientVersionText = "Version 1.8.57";
};

BuildSettings& Settings();

// All hosts and pages on one server: what `--server` asks for.
void UseServer(const std::string& host);

// CASINO_SERVER, CASINO_GUEST_KEY, CASINO_APPLE_KEY, CASINO_STORE_KEY and CASINO_SOCIAL_APP, where they are
// set.
void ReadSettingsFromEnvironment();
