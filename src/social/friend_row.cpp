/*
 * Binds the widgets of one row to a friend: Set fills in name and picture, and the button hands
 * that friend's id to the owner's handler.
 */
#include "social/friend_row.h"

#include "foundation/ui_util.h"

FriendRow::FriendRow(Object* row, const CPanel& panel, const Names& names, const OnPressed& pressed)
    : mPanel(panel), mRow(row) {
    mPicture.SetTarget(CUIUtil::FindImage(row, names.picture));
    mPicture.Clear();
    // mUserId is read at the press, so a later Set needs no new listener.
    mButton = CUIUtil::AddButtonListener(row, names.button, {&panel, [this, pressed] { pressed(mUserId); }});
}

void FriendRow::Set(const CFBFriend& person) {
    mUserId = person.userId;
    CUIUtil::SetText(mRow.Get(), "TextName", person.shortName);
    mPicture.Load(&mPanel, mUserId, kPictureWidth, kPictureHeight);
}

void FriendRow::EnableButton(bool enabled) {
    if (mButton) mButton->SetInteractable(enabled);
}
