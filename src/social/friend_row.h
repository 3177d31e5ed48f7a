#pragma once

#include "engine/ui/button.h"
#include "net/fb_friend.h"
#include "shell/panel.h"
#include "shell/user_picture.h"

// A friend in a list, with a button for him: to send a gift, or to ask for help.
class FriendRow {
  public:
    // The size in which a friend's picture is asked for, also beside his mails.
    static constexpr int kPictureWidth = 84, kPictureHeight = 73;

    using OnPressed = std::function<void(const std::string& userId)>;
    struct Names {
        const char *picture, *button;
    };

    FriendRow(Object* row, const CPanel& panel, const Names& names, const OnPressed& pressed);
    void Set(const CFBFriend& person);
    void EnableButton(bool enabled);
    const std::string& GetId() const { return mUserId; }
    Object* GetRow() const { return mRow.Get(); }

  private:
    const CPanel& mPanel;
    Ref<Object> mRow;
    Ref<Button> mButton;
    CUserPicture mPicture;
    std::string mUserId;
};
