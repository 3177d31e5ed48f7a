#pragma once

#include <string>
#include <vector>

#include "base/my_time.h"
#include "base/server_date.h"
#include "net/fb_friend.h"
#include "net/request_result.h"
#include "net/server_call.h"

// Mails of one kind that each friend may get once a day: gifts, or asking for help. The server knows who has
// got one today; the friends' flags say who may still get one.
class FriendMails {
  public:
    struct Kind {
        const char* sendPath;
        const char* listPath;
        bool CFBFriend::*isEnabled;
        bool needsList;  // without an answer to the list nobody may get one
    };
    FriendMails(const Kind& kind, std::vector<CFBFriend>& friends) : mKind(kind), mFriends(friends) {}

    void Send(const std::string& title, const std::string& message, const std::vector<std::string>& userIds,
              OnRequestResult1 callback);
    bool IsSending() const { return mSend.IsWait(); }

    void LoadList(OnRequestResult1 callback);
    bool IsListLoading() const { return mLoad.IsWait(); }
    // Answered, well or badly. A bad answer counts for some seconds: then screens ask again.
    bool IsListReady() const;
    void ClearListFlag() { mListReady = false; }

    void Clear();

  private:
    bool TakeList(const ServerAnswer& answer);
    void Enable(const std::string& userId, bool enabled);
    void EnableAll(bool enabled);

    const Kind& mKind;
    std::vector<CFBFriend>& mFriends;
    std::vector<std::string> mLastSendList;
    bool mListReady = false;
    bool mIsListLost = false;
    ServerDate mListDay;  // when it was asked for
    CMyTime mListTime;    // when it was answered
    CallSlot<> mSend, mLoad;
};
