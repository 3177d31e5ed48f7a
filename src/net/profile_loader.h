#pragma once

#include <optional>

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"
#include "net/user_profile.h"

inline namespace MYNETWORK {

// Loads the player's profile after the sign-in, and changes the avatar.
class CProfileLoader : public SessionData {
  public:
    static constexpr int RT_CHANGE_LOOK = 0;  // the first avatar, another gender, other clothes
    static constexpr int RT_BUY = 2;          // a costume, for rubies

    static CProfileLoader& GetInstance();

    void LoadUserProfile(OnRequestResult1 callback);
    CUserProfile* GetProfile() { return mLastProfile ? &*mLastProfile : nullptr; }
    bool IsProfileValid() const { return mLastProfile.has_value(); }

    void UpdateAvatar(int requestType, int avatarCode, OnRequestResult1 callback);
    void ClearUpdateAvatarCallback() { mUpdateAvatar.DropCallback(); }

    void Clear() override;

  private:
    std::optional<CUserProfile> mLastProfile;
    CallSlot<> mLoad, mUpdateAvatar;
};

}  // namespace MYNETWORK
