#pragma once

#include <string_view>

#include "engine/phone/social_network.h"

// A social network with one player and a few friends. Who is signed in stays so after a restart.
class LocalSocialNetwork final : public SocialNetwork {
  public:
    bool Steer(std::string_view command);

    bool IsInitialized() const override { return mIsInitialized; }
    void Init(const std::string& appId, const std::string& locale, Callback<> done) override;

    bool IsLoggedIn() const override;
    const SocialToken& GetToken() const override;
    void LogIn(const std::vector<std::string>& permissions, Done done) override;
    void LogOut() override;

    void Query(const std::string& path, Done done) override;
    void Delete(const std::string& path) override;

    void ShareLink(const std::string& url, Done done) override;
    void SendRequest(const std::string& title, const std::string& message,
                     const std::vector<std::string>& recipients, const std::string& filter,
                     Done done) override;

  private:
    void AnswerDialog(Done done) const;

    bool mIsInitialized = false;
    bool mAccepts = true;
    bool mWithholdsFriends = false;  // at the next sign-in
};
