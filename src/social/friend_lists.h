#pragma once

#include <string>
#include <vector>

#include "gamedata/friend_manager.h"

class Object;

// What the mailbox and the list of friends both do with the social network.
namespace FriendLists {

// True once the friends are known, and who of them has got such a mail today. Until then they ask for what is
// missing; to be called each frame. A new day and a new permission make that list anew.
bool PrepareGifts();
bool PrepareHelp();

// When the network doesn't tell who the friends are, the player may allow it. Then they load anew.
void AskPermission(const Referable* owner);

void Invite(int logCode);
void ShowEmptyText(const Object* page);  // on a list without rows: a guest must sign in first

std::vector<std::string> Collect(bool CFBFriend::*isEnabled);  // whom such a mail may be sent to

std::string GiftMessage();
std::string HelpMessage();

}  // namespace FriendLists
