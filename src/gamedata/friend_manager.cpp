/*
 * Loads the player's friends in two steps and leaves the daily mails to two FriendMails.
 * LoadFriend() asks Facebook for the list, LoadFriendData() then asks the game server for the
 * level and credit of these people, and OnLoaded() ends the wait and tells the caller. Both steps
 * and both FriendMails work on the one mFriendList. The session number noted at the start tells a
 * late Facebook list from a current one.
 */
#include "gamedata/friend_manager.h"

#include <algorithm>

#include "net/facebook_manager.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadData{.path = CURLInfo::URL_FRIEND_DATA,
                             .keys = SessionKeys::SessionLast,
                             .missingRet = 0,
                             .seesFailures = true};
constexpr CallSpec kChangeMakeFriend{.path = CURLInfo::URL_FRIEND_MAKE};
constexpr CallSpec kLoadMakeFriends{.path = CURLInfo::URL_FRIEND_MAKE_LIST, .missingRet = 0};

constexpr FriendMails::Kind kGifts{.sendPath = CURLInfo::URL_FRIEND_GIFT,
                                   .listPath = CURLInfo::URL_FRIEND_GIFT_LIST,
                                   .isEnabled = &CFBFriend::isGiftEnabled,
                                   .needsList = false};
constexpr FriendMails::Kind kHelp{.sendPath = CURLInfo::URL_FRIEND_HELP,
                                  .listPath = CURLInfo::URL_FRIEND_HELP_LIST,
                                  .isEnabled = &CFBFriend::isHelpEnabled,
                                  .needsList = true};

}  // namespace

CFriendManager& CFriendManager::GetInstance() {
    static CFriendManager instance;
    return instance;
}

// Both keep references: to kinds that live as long as the program, and to mFriendList, which is
// refilled but stays the same object.
CFriendManager::CFriendManager() : mGifts(kGifts, mFriendList), mHelp(kHelp, mFriendList) {}

// A call during a load just swaps the callback, so the running load reports to the latest caller.
// Otherwise the list is empty from here until Facebook's answer is in.
void CFriendManager::LoadFriend(OnRequestResult1 callback) {
    mLoadCallback = std::move(callback);
    if (IsFriendWating()) return;
    mWaitSession = SessionScope::Current();
    mFriendList.clear();
    auto onFriends = [this, session = mWaitSession](bool, std::vector<CFBFriend> friends) {
        // A list asked for in an earlier session must not fill the friends of the present one.
        if (session != SessionScope::Current()) return;
        mFriendList = std::move(friends);
        LoadFriendData();
    };
    CFacebookManager::GetInstance().LoadFriendList(
        CFacebookManager::OnFriendListCallback::Process(std::move(onFriends)));
}

// Friends without game data are friends all the same: only the end of the session is a failure.
void CFriendManager::LoadFriendData() {
    if (mFriendList.empty()) return OnLoaded(true);
    Json ids = Json::Array();
    for (const CFBFriend& person : mFriendList)
        if (person.IsValid()) ids.Push(person.userId);
    mLoadData.Call(kLoadData, CallInfo::Record(Json::Object().Set("userids", ids)),
                   OnRequestResult1::Process([this](bool success) { OnLoaded(success); }),
                   [this](ServerAnswer& answer) {
                       if (auto result = answer.Map<CUserInfoResult>()) TakeFriendData(*result);
                       // A refused or unreadable answer still counts as success here; the friends
                       // then keep level and credit as they were.
                       return answer.state != ServerAnswer::SessionOver;
                   });
}

void CFriendManager::TakeFriendData(const CUserInfoResult& result) {
    for (const CGameFriendInfo& info : result.friendInfo)
        for (CFBFriend& person : mFriendList) {
            if (!person.CheckId(info.userid)) continue;
            person.level = info.ulevel;
            // The two parts are kept as one sum: 1200 and 300 give 1500. Friends whom the answer
            // leaves out are not touched.
            person.credit = info.ucredit + info.pdcredit;
        }
}

void CFriendManager::OnLoaded(bool success) {
    // Zero means that no load is running. It is set before the callback fires, so that the
    // callback does not find this load still under way.
    mWaitSession = 0;
    // Once ready, a later failed load does not take it back; Clear() does.
    mFriendReady = mFriendReady || success;
    mLoadCallback.Fire(success);
}

const CFBFriend* CFriendManager::FindFriendById(std::string_view userId) const {
    auto found = std::ranges::find_if(mFriendList, [&](const CFBFriend& f) { return f.CheckId(userId); });
    return found == mFriendList.end() ? nullptr : &*found;
}

int CFriendManager::GetHelpableFriendCount() const {
    return int(std::ranges::count(mFriendList, true, &CFBFriend::isHelpEnabled));
}

void CFriendManager::ChangeMakeFriend(bool on, OnRequestResult1 callback) {
    mChangeMakeFriend.Call(kChangeMakeFriend, {{"on", on ? 1 : 0}}, std::move(callback));
}

void CFriendManager::LoadMakeFriendList(OnRequestResult1 callback) {
    mLoadMakeFriends.Call(kLoadMakeFriends, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto list = answer.Map<CGiftSendList>();
        // An unreadable answer leaves the earlier list in place and reports failure.
        if (list) mMakeFriendList = std::move(list->usermlist);
        return list.has_value();
    });
}

// Forgets the waiting caller too, so a load of the old session has nobody left to tell.
void CFriendManager::Clear() {
    mFriendList.clear();
    mFriendReady = false;
    mWaitSession = 0;
    mLoadCallback = {};
    mGifts.Clear();
    mHelp.Clear();
    mMakeFriendList.clear();
}
