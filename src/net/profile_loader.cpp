/*
 * Loads the player's profile into mLastProfile and keeps it current when the avatar changes. The
 * ruby count lives in CUserData instead, and both calls update it there from the server's figures.
 */
#include "net/profile_loader.h"

#include "net/reward.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr CallSpec kLoadProfile{.path = CURLInfo::SIMPLE_PROFILE_URL};
constexpr CallSpec kUpdateAvatar{.path = CURLInfo::URL_AVATAR, .carriesValue = true};

}  // namespace

CProfileLoader& CProfileLoader::GetInstance() {
    static CProfileLoader instance;
    return instance;
}

void CProfileLoader::LoadUserProfile(OnRequestResult1 callback) {
    mLoad.Call(kLoadProfile, {}, std::move(callback), [this](ServerAnswer& answer) {
        // An answer that can't be mapped also removes the former profile, and the callback gets
        // false.
        mLastProfile = answer.Map<CUserProfile>();
        if (mLastProfile) CUserData::GetInstance().rubyCount = answer.json.GetAmount("uLP");
        return IsProfileValid();
    });
}

void CProfileLoader::UpdateAvatar(int requestType, int avatarCode, OnRequestResult1 callback) {
    const CallInfo info{{"ac", avatarCode}, {"rt", requestType}};
    mUpdateAvatar.Call(kUpdateAvatar, info, std::move(callback), [this](ServerAnswer& answer) {
        // With no profile held, the change still counts as a success, but nothing here is updated.
        if (!mLastProfile) return true;
        mLastProfile->avatar = answer.json.GetInt("ac", 0);
        const int done = answer.json.GetInt("rt", 0);
        // The answer's rt, not the requested type, decides whether rubies are paid, and ct says
        // how many.
        if (done == 1 || done == 2) PayRubies(answer.json.GetAmount("ct"));
        return true;
    });
}

void CProfileLoader::Clear() {
    // The calls are cleared along with the profile, since their handlers write to it.
    mLoad.Clear();
    mUpdateAvatar.Clear();
    mLastProfile.reset();
}
