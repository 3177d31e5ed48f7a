/*
 * Loads a player's picture into an element that may pass to another player meanwhile: the id is
 * noted before the request and compared when the answer comes, so a late picture is dropped.
 */
#include "shell/user_picture.h"

#include "foundation/sprite_loader.h"
#include "net/url_info.h"

void CUserPicture::Load(const Referable* owner, const std::string& userId, int width, int height,
                        Callback<> shown) {
    if (userId == mUserId && mIsShown) return shown();
    Clear();
    if (userId.empty()) return;
    mUserId = userId;
    auto onLoaded = [this, shown](bool success, int, CSpriteLoadInfo* info) {
        if (success && info->addParam2 == mUserId) {
            if (mIcon) mIcon->SetPicture(info->sprite);
            mIsShown = true;
            shown();
        }
        info->Invalidate();
    };
    CSpriteLoader::GetInstance().LoadSprite(CURLInfo::GetUserImageUrl(userId, width, height), 0, userId,
                                            {owner, std::move(onLoaded)});
}

bool CUserPicture::IsKnown(std::string_view userId) {
    // An empty string has no character that isn't a digit either, hence the first test.
    return !userId.empty() && userId.find_first_not_of("0123456789") == userId.npos;
}

void CUserPicture::ShowPlayer(const Referable* owner, const std::string& userId, int size,
                              PictureRef guestIcon, Callback<> shown) {
    IsKnown(userId) ? Load(owner, userId, size, size, std::move(shown)) : Show(std::move(guestIcon));
}

void CUserPicture::Show(PictureRef picture) {
    // Load sends nothing for an empty id, so no answer still on its way can match it.
    mUserId.clear();
    mIsShown = false;
    if (mIcon) mIcon->SetPicture(std::move(picture));
}
