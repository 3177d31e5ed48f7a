/*
 * Sends one kind of mail to friends and keeps a flag on each friend that tells whether he can
 * still get one. mKind supplies the server paths and the member that holds this flag. A loaded
 * list turns everyone on and then those in it off, and a successful send turns its receivers off.
 * The list counts for the day on which it was asked for.
 */
#include "gamedata/friend_mails.h"

#include <algorithm>

#include "gamedata/friend_records.h"
#include "net/facebook_manager.h"
#include "net/server_time_manager.h"

namespace {

constexpr size_t kMostAppRequests = 25;

}  // namespace

void FriendMails::Send(const std::string& title, const std::string& message,
                       const std::vector<std::string>& userIds, OnRequestResult1 callback) {
    // The answer's step reads this list, so it must not change while a send is on its way.
    if (!IsSending()) mLastSendList = userIds;
    Json ids = Json::Array();
    // Empty ids aren't sent.
    for (const std::string& id : userIds)
        if (!id.empty()) ids.Push(id);
    mSend.Call({.path = mKind.sendPath, .keys = SessionKeys::SessionLast},
               CallInfo::Record(Json::Object().Set("userids", ids)), std::move(callback),
               [this, title, message](ServerAnswer& answer) {
                   if (answer.isOfOldDay) ClearListFlag();  // only the server knows for which day they count
                   for (const std::string& id : mLastSendList)
                       Enable(id, false);
                   // A copy, so that cutting it to 25 leaves the full list alone. With 60
                   // receivers, the first 25 get an app request.
                   std::vector<std::string> first = mLastSendList;
                   first.resize(std::min(first.size(), kMostAppRequests));
                   CFacebookManager::GetInstance().SendAppRequest(title, message, first);
                   return true;
               });
}

void FriendMails::LoadList(OnRequestResult1 callback) {
    // Failures reach the step as well, so a failed try is also dated.
    mLoad.Call({.path = mKind.listPath, .missingRet = 0, .seesFailures = true}, {}, std::move(callback),
               [this, day = CServerTimeManager::GetInstance().GetToday()](ServerAnswer& answer) {
                   mListReady = true;
                   mListDay = day;
                   mListTime.Catch();
                   const bool isTaken = TakeList(answer);
                   // Without friends there is nothing to ask again for.
                   mIsListLost = !isTaken && !mFriends.empty();
                   return isTaken;
               });
}

bool FriendMails::IsListReady() const {
    constexpr float kLostLife = 3;
    if (!mListReady || mListDay.IsOtherDay()) return false;
    // A failed load counts as ready for three seconds, which keeps callers from asking again at
    // once.
    return !mIsListLost || mListTime.GetSecond() < kLostLife;
}

bool FriendMails::TakeList(const ServerAnswer& answer) {
    const bool isUnanswered = !answer.HasArrived() || answer.text.empty();
    // Without an answer the flags stay as they are, unless this kind needs the list.
    if (isUnanswered && !mKind.needsList) return false;
    auto list = answer.Map<CGiftSendList>();
    // Everyone first, then the exceptions; the other way round would undo them. Without a readable
    // list everyone is turned off.
    EnableAll(list.has_value());
    if (!list) return false;
    for (const CGiftSendInfo& user : list->usermlist)
        Enable(user.userid, false);
    return true;
}

void FriendMails::Enable(const std::string& userId, bool enabled) {
    // Goes on after a match, so an id that occurs twice is changed in both places.
    for (CFBFriend& person : mFriends)
        if (person.CheckId(userId)) person.*mKind.isEnabled = enabled;
}

void FriendMails::EnableAll(bool enabled) {
    for (CFBFriend& person : mFriends)
        person.*mKind.isEnabled = enabled;
}

void FriendMails::Clear() {
    mLastSendList.clear();
    // Makes the next IsListReady false; the friends' flags stay until a list is taken.
    mListReady = false;
}
