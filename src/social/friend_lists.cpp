/*
 * Gets the friends and the lists of who may be sent a gift or asked for help, over several frames.
 * PrepareGifts and PrepareHelp read the flags of CFriendManager at each call, start the next
 * missing load and return false until it is in. After a granted permission, LoadAnew resets those
 * flags, so the same calls load again.
 */
#include "social/friend_lists.h"

#include "base/format.h"
#include "base/string_id.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/log_manager.h"
#include "shell/ui_manager.h"

namespace {

// Clearing both flags makes PrepareGifts and PrepareHelp ask for their lists again once the new
// friends are in. During a running load of the friends it does nothing.
void LoadAnew() {
    CFriendManager& friends = CFriendManager::GetInstance();
    if (friends.IsFriendWating()) return;
    friends.LoadFriend({});
    friends.ClearGiftListFlag();
    friends.ClearHelpListFlag();
}

void OnPermission(bool success) {
    // Success alone isn't enough: the permission itself is checked again before anything is
    // loaded.
    if (success && CFacebookManager::GetInstance().IsFriendPermissionEnabled()) LoadAnew();
}

bool PrepareFriends(CFriendManager& friends) {
    if (!friends.IsFriendWating() && !friends.IsFriendReady()) friends.LoadFriend({});
    // The state is read again, since the call above may have just started a load.
    return !friends.IsFriendWating() && friends.IsFriendReady();
}

}  // namespace

bool FriendLists::PrepareGifts() {
    CFriendManager& friends = CFriendManager::GetInstance();
    // A running load of this list is ruled out first, so that a call in each frame doesn't start
    // it twice.
    if (friends.IsGiftListLoading() || !PrepareFriends(friends)) return false;
    if (!friends.IsGiftSendListReady()) friends.LoadGiftSendList({});
    return friends.IsGiftSendListReady();
}

bool FriendLists::PrepareHelp() {
    CFriendManager& friends = CFriendManager::GetInstance();
    if (friends.IsWaitHelpList() || !PrepareFriends(friends)) return false;
    if (!friends.IsHelpListReady()) friends.LoadHelpList({});
    return friends.IsHelpListReady();
}

void FriendLists::AskPermission(const Referable* owner) {
    if (CAccountInfo::GetInstance().guest || CFacebookManager::GetInstance().IsFriendPermissionEnabled())
        return;
    auto onAnswer = [owner](bool yes) {
        if (yes) CFacebookManager::GetInstance().ReRequestPermission({owner, OnPermission});
    };
    CUIManager::GetInstance().OpenMessageBox3(UI_CODE_MAIL, {owner, onAnswer}, CStringId::ST_FRIEND,
                                              CStringId::ST_FRIEND_PERMISSION, CStringId::ST_SURE,
                                              CStringId::ST_LATER);
}

void FriendLists::Invite(int logCode) {
    if (CAccountInfo::GetInstance().guest) return;
    CFacebookManager::GetInstance().SendInvite(CStringId::ST_INVITE, CStringId::ST_INVITE_MSG);
    CLogManager::GetInstance().SetLog(logCode);
}

void FriendLists::ShowEmptyText(const Object* page) {
    const bool isGuest = CAccountInfo::GetInstance().guest;
    CUIUtil::Show(page, "ImageNoItem/Text", !isGuest);
    CUIUtil::Show(page, "ImageNoItem/TextGuest", isGuest);
}

// The caller chooses the flag: with &CFBFriend::isGiftEnabled the ids are those of friends who can
// still get a gift. If nobody has it set, the result is empty.
std::vector<std::string> FriendLists::Collect(bool CFBFriend::*isEnabled) {
    std::vector<std::string> ids;
    for (const CFBFriend& person : CFriendManager::GetInstance().GetFriends())
        if (person.*isEnabled) ids.push_back(person.userId);
    return ids;
}

std::string FriendLists::GiftMessage() {
    return Format(CStringId::ST_HELPALL_MSG, CAccountInfo::GetInstance().displayName);
}

std::string FriendLists::HelpMessage() {
    return Format(CStringId::ST_ASKALL_MSG, CAccountInfo::GetInstance().displayName);
}
