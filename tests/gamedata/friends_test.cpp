// Friends of the social network, and who of them may get a gift or be asked for help today.
#include <algorithm>

#include "../net/net_fixture.h"
#include "gamedata/friend_manager.h"
#include "net/facebook_manager.h"

namespace {

class FriendsTest : public NetTest {
  protected:
    int CountGiftable() {
        return int(std::ranges::count(friends.GetFriends(), true, &CFBFriend::isGiftEnabled));
    }
    CFriendManager& friends = CFriendManager::GetInstance();
};

TEST_F(FriendsTest, AFriendGetsOneGiftADay) {
    bool isSignedIn = false;
    CFacebookManager::GetInstance().Start({});
    Frames();
    CFacebookManager::GetInstance().LoginToFacebook(
        Callback<bool>::Process([&](bool success) { isSignedIn = success; }));
    // Signing in takes several exchanges, so it gets more frames than a single request.
    Frames(8);
    ASSERT_TRUE(isSignedIn);

    friends.LoadFriend({});
    Frames(8);
    ASSERT_GT(friends.GetFriendCount(), 1);
    // A copy, because the friends are loaded again below and the list may be replaced.
    const std::string id = friends.GetFriends()[0].userId;
    Answer("lobby/vwfrdlist.do",
           R"({"ret":0,"friendInfo":[{"userid":")" + id + R"(","ucredit":5,"pdcredit":7,"ulevel":3}]})");
    friends.LoadFriend({});
    Frames(8);
    // The two amounts in the answer are added up: 5 + 7 = 12.
    EXPECT_EQ(friends.FindFriendById(id)->credit, 12);

    const int count = friends.GetFriendCount();
    // Each path gets two answers in turn: a good one for the first load and a lost connection for
    // the second.
    for (const char* path : {"lobby/vwpmail.do", "lobby/vwhmail.do"}) {
        Answer(path, R"({"ret":0})");
        Answer(path, "", kLost);
    }
    Answer("lobby/sndpmail.do", R"({"ret":0})");
    friends.LoadGiftSendList({});
    friends.LoadHelpList({});
    Frames();
    friends.SendGiftMsg("Gift", "For you", {id}, {});
    Frames();
    // The friend who got the gift drops out for today, but may still be asked for help.
    EXPECT_EQ(CountGiftable(), count - 1);
    EXPECT_EQ(friends.GetHelpableFriendCount(), count);
    for (const Request& request : Requests()) {
        const Json info = request.Info();
        std::string keys;
        // The keys are joined in the order they were sent, so a changed order fails as well as a
        // missing key. Requests that name users have the session after gk, the others before it.
        for (const auto& [key, value] : info.Entries())
            keys += key + " ";
        EXPECT_EQ(keys, info.Find("userids") ? "ep hc gk session userids " : "ep hc session gk ")
            << request.path;
    }

    // Without a connection gifts go on, but nobody is asked for help.
    friends.LoadGiftSendList({});
    friends.LoadHelpList({});
    Frames();
    // The lost answer must not give the friend back a gift that was already sent today.
    EXPECT_EQ(CountGiftable(), count - 1);
    EXPECT_EQ(friends.GetHelpableFriendCount(), 0);
}

}  // namespace
