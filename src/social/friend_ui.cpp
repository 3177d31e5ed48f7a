/*
 * Lists the friends with a gift button in each row and one for all of them. Open clears the popup
 * and sets mNeedInit, OnUpdate then calls FriendLists::PrepareGifts until the data is in, and Fill
 * builds the rows. Both kinds of button end in SendGift, which sends through CFriendManager and
 * refreshes the buttons when the answer comes. The flags of the friends in CFriendManager, not the
 * rows, decide who can still get a gift.
 */
#include "social/friend_ui.h"

#include "base/format.h"
#include "base/number_util.h"
#include "base/string_id.h"
#include "net/account_info.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "slot/game_common_info.h"
#include "social/friend_lists.h"

namespace {

constexpr const char* kGiftTitle = "Send gift";

}  // namespace

CFriendUI::CFriendUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_FRIEND, .popIn = true}),
      mRequest(UI_CODE_FRIEND, CStringId::ST_FRIEND) {}

void CFriendUI::OnWake() {
    mFriendItem.Init(CUIUtil::FindChild(Owner(), "ScrollView/Viewport/Content"),
                     GetAsset()->LoadTemplate("FriendItem"));
    FriendLists::ShowEmptyText(Owner());
    AddClickListener(Owner(), "ButtonClose", {this, [this] { Close(); }});
    AddClickListener(Owner(), "ButtonGiftAll", {this, [this] {
                                                    SendGift(FriendLists::Collect(&CFBFriend::isGiftEnabled),
                                                             CLogManager::SC_FRIEND_GIFTALL);
                                                }});
    for (const char* button : {"ButtonInvite", "ButtonInvite2"})
        AddClickListener(Owner(), button, {this, [] { FriendLists::Invite(CLogManager::SC_FRIEND_INVITE); }});
}

// A guest has no friends, and nobody to invite.
void CFriendUI::Open() {
    mFriendItem.Clear();
    mNeedInit = !CAccountInfo::GetInstance().guest;
    CUIUtil::SetText(Owner(), "TextCount", "");
    // During the load the still empty list is shown; a guest gets the page without friends at
    // once.
    ShowList(mNeedInit);
    CUIUtil::EnableButton(Owner(), "ButtonGiftAll", false);
    CUIUtil::Show(Owner(), "ButtonInvite2", false);
    Show();
    // With the lists already loaded, this fills the rows at once and not a frame later.
    OnUpdate(0);
}

void CFriendUI::OnUpdate(float /*seconds*/) {
    if (CAccountInfo::GetInstance().guest) return;
    // A list that is no longer ready raises the flag again, so an open popup fills itself anew.
    mNeedInit |= !CFriendManager::GetInstance().IsGiftSendListReady();  // nor after a new day
    if (!mNeedInit || !FriendLists::PrepareGifts()) return;
    mNeedInit = false;
    // Asked once for each fill, as mNeedInit is already down; without that the question would come
    // up in every frame.
    FriendLists::AskPermission(this);
    Fill();
}

void CFriendUI::Fill() {
    const std::vector<CFBFriend>& friends = CFriendManager::GetInstance().GetFriends();
    mFriendItem.Begin();
    for (const CFBFriend& person : friends) {
        auto send = [this](const std::string& userId) {
            PlayClick();
            SendGift({userId}, CLogManager::SC_FRIEND_SEND);
        };
        FriendRow& row = mFriendItem.Add(*this, FriendRow::Names{"ImageIconBg/ImagePic", "ButtonSend"}, send);
        row.Set(person);
        CUIUtil::SetText(row.GetRow(), "TextLevel", Format("Lv. {0}", person.level));
        CUIUtil::SetText(row.GetRow(), "TextCoin", CNumberUtil::GetNumber(person.credit));
    }
    mFriendItem.End();
    ShowList(!friends.empty());
    CUIUtil::Show(Owner(), "ButtonInvite2", friends.empty());
    CUIUtil::SetText(Owner(), "TextCount", friends.empty() ? "" : Format("FRIENDS {0}/100", friends.size()));
    CUIUtil::EnableButton(Owner(), "ButtonGiftAll", true);
    RefreshButtons();
}

void CFriendUI::ShowList(bool hasFriends) {
    for (const char* name : {"ScrollView", "ButtonGiftAll", "ButtonInvite"})
        CUIUtil::Show(Owner(), name, hasFriends);
    CUIUtil::Show(Owner(), "ImageNoItem", !hasFriends);
}

void CFriendUI::RefreshButtons() {
    for (size_t i = 0; i < mFriendItem.Count(); ++i) {
        // The friend is looked up by id each time, because the list may have been loaded anew
        // since the row was filled. One who is no longer in it gets a disabled button.
        const CFBFriend* person = CFriendManager::GetInstance().FindFriendById(mFriendItem[i].GetId());
        mFriendItem[i].EnableButton(person && person->isGiftEnabled);
    }
}

void CFriendUI::SendGift(const std::vector<std::string>& userIds, int logCode) {
    CFriendManager& friends = CFriendManager::GetInstance();
    // One sending at a time; the list is empty when the button for all is pressed and nobody is
    // left.
    if (friends.IsGiftSending() || userIds.empty()) return;
    mRequest.Begin();
    friends.SendGiftMsg(kGiftTitle, FriendLists::GiftMessage(), userIds, {this, [this](bool success) {
                                                                              mRequest.End(success);
                                                                              // Also after a failure, as the buttons follow what
                                                                              // CFriendManager knows now.
                                                                              RefreshButtons();
                                                                          }});
    CLogManager::GetInstance().SetLog(logCode);
}
