#pragma once

#include <string>
#include <vector>

#include "base/json.h"
#include "engine/callback.h"

struct SocialToken {
    std::string text;
    std::string userId;
    std::vector<std::string> permissions;
};

struct SocialAnswer {
    bool isCancelled = false;
    std::string error;
    Json result;
    bool IsOk() const { return !isCancelled && error.empty(); }
};

// The social network's kit on the phone: sign-in, its graph of people, and its dialogs.
class SocialNetwork {
  public:
    using Done = Callback<const SocialAnswer&>;

    virtual bool IsInitialized() const = 0;
    virtual void Init(const std::string& appId, const std::string& locale, Callback<> done) = 0;

    virtual bool IsLoggedIn() const = 0;
    virtual const SocialToken& GetToken() const = 0;
    virtual void LogIn(const std::vector<std::string>& permissions, Done done) = 0;
    virtual void LogOut() = 0;

    virtual void Query(const std::string& path, Done done) = 0;
    virtual void Delete(const std::string& path) = 0;

    virtual void ShareLink(const std::string& url, Done done) = 0;
    // Without recipients the player chooses among those that the filter lets through.
    virtual void SendRequest(const std::string& title, const std::string& message,
                             const std::vector<std::string>& recipients, const std::string& filter,
                             Done done) = 0;

  protected:
    ~SocialNetwork() = default;
};
