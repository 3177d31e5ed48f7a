#pragma once

#include <string>
#include <vector>

#include "engine/callback.h"
#include "net/fb_friend.h"
#include "net/identity_provider.h"

struct SocialAnswer;

inline namespace FACEBOOK {

// The game's only contact with the social network: signing in, the friends, shared links and invitations.
class CFacebookManager final : public IdentityProvider {
  public:
    using OnFBActionCallback = Callback<bool>;
    using OnFriendListCallback = Callback<bool, std::vector<CFBFriend>>;

    static CFacebookManager& GetInstance();

    void Start(OnFBActionCallback callback);  // true at once when it has started before
    bool IsInitialized() const;

    // Signs in and reads the player's profile. Afterwards the account holds the network's id, token and
    // names.
    void LoginToFacebook(OnFBActionCallback callback);
    // The same for somebody who is still signed in. False when there is no one, and then no answer comes.
    bool ProcessLogin(OnFBActionCallback callback);

    void SignOut() override;
    bool IsSignedIn() const;
    std::string GetAccountId() const override;

    bool IsFriendPermissionEnabled() const { return mUserFriendPermission; }
    void ReRequestPermission(OnFBActionCallback callback);
    void LoadFriendList(OnFriendListCallback callback);  // false without friends

    void ShareLink(const std::string& shareUrl, OnFBActionCallback callback = {});
    void SendAppRequest(const std::string& title, const std::string& message,
                        const std::vector<std::string>& userIds, OnFBActionCallback callback = {});
    void SendInvite(const std::string& title, const std::string& message, OnFBActionCallback callback = {});
    void ReadAppRequests();  // clears the requests that the player has received

  private:
    void TakeToken();
    void OnUserInfo(const SocialAnswer& answer);

    OnFBActionCallback mLoginCallback;
    bool mUserFriendPermission = false;
    bool mWaitLogin = false;
};

}  // namespace FACEBOOK
