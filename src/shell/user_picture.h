#pragma once

#include <string>

#include "engine/callback.h"
#include "engine/draw/image.h"

// The picture of another player in an element. It is fetched from the social network, and shown only while
// the element still belongs to that player.
class CUserPicture {
  public:
    void SetTarget(Image* icon) { mIcon = icon; }

    // `shown` is called when the picture has arrived; at once when the element has it already.
    void Load(const Referable* owner, const std::string& userId, int width, int height,
              Callback<> shown = {});
    // The network knows only players whose id is a number; the others get a picture of ours, or none.
    static bool IsKnown(std::string_view userId);
    void ShowPlayer(const Referable* owner, const std::string& userId, int size, PictureRef guestIcon,
                    Callback<> shown = {});
    void Show(PictureRef picture);  // one of our own; drops what is on its way
    void Clear() { Show(nullptr); }

  private:
    Ref<Image> mIcon;
    std::string mUserId;  // whose picture is shown or on its way
    bool mIsShown = false;
};
