/*
 * Keeps the friends of the running session and passes the gift and help calls on to one
 * FriendMails each. Screens start a load, ask the matching method whether it is waiting or ready,
 * and then read the list. A new load and Clear() both empty that list, so pointers into it end
 * with them.
 */
#pragma once

#include <string_view>
#include <vector>

#include "gamedata/friend_mails.h"
#include "gamedata/friend_records.h"
#include "net/session_scope.h"

// The friends on the social network who play too, and the players who may become friends.
class CFriendManager : public SessionData {
  public:
    static CFriendManager& GetInstance();

    void LoadFriend(OnRequestResult1 callback);
    // A load begun in an earlier session does not count, so a new session can start its own
    // without waiting for the old answer.
    bool IsFriendWating() const { return mWaitSession == SessionScope::Current(); }
    bool IsFriendReady() const { return mFriendReady; }
    int GetFriendCount() const { return int(mFriendList.size()); }
    const std::vector<CFBFriend>& GetFriends() const { return mFriendList; }
    // Null when nobody matches. The pointer leads into mFriendList: use it before the next load or
    // Clear().
    const CFBFriend* FindFriendById(std::string_view userId) const;
    int GetHelpableFriendCount() const;

    // The daily mails to friends: gifts, and calls for help. The lists tell who has got one today.
    using UserIds = std::vector<std::string>;
    void SendGiftMsg(const std::string& title, const std::string& message, const UserIds& to,
                     OnRequestResult1 callback) {
        mGifts.Send(title, message, to, std::move(callback));
    }
    bool IsGiftSending() const { return mGifts.IsSending(); }
    void LoadGiftSendList(OnRequestResult1 callback) { mGifts.LoadList(std::move(callback)); }
    bool IsGiftListLoading() const { return mGifts.IsListLoading(); }
    bool IsGiftSendListReady() const { return mGifts.IsListReady(); }
    void ClearGiftListFlag() { mGifts.ClearListFlag(); }

    void SendHelp(const std::string& title, const std::string& message, const UserIds& to,
                  OnRequestResult1 callback) {
        mHelp.Send(title, message, to, std::move(callback));
    }
    bool IsHelpSending() const { return mHelp.IsSending(); }
    void LoadHelpList(OnRequestResult1 callback) { mHelp.LoadList(std::move(callback)); }
    bool IsWaitHelpList() const { return mHelp.IsListLoading(); }
    bool IsHelpListReady() const { return mHelp.IsListReady(); }
    void ClearHelpListFlag() { mHelp.ClearListFlag(); }

    void ChangeMakeFriend(bool on, OnRequestResult1 callback);  // whether strangers may ask
    void LoadMakeFriendList(OnRequestResult1 callback);

    void Clear() override;

  private:
    CFriendManager();
    void LoadFriendData();
    void TakeFriendData(const CUserInfoResult& result);
    void OnLoaded(bool success);

    std::vector<CFBFriend> mFriendList;
    // Both are bound to the mFriendList above, and each works with its own flag of the friends in
    // it.
    FriendMails mGifts, mHelp;
    bool mFriendReady = false;
    uint32_t mWaitSession = 0;  // in which the friends are being loaded
    // Of the latest caller: a LoadFriend() during a load replaces it.
    OnRequestResult1 mLoadCallback;
    std::vector<CGiftSendInfo> mMakeFriendList;
    CallSlot<> mLoadData, mChangeMakeFriend, mLoadMakeFriends;
};
