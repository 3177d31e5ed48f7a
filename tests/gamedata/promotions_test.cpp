// What the game can ask the local server for though no screen does, and the best win on its way there and
// back.
#include "../net/world_fixture.h"
#include "gamedata/friend_manager.h"
#include "gamedata/game_ads_loader.h"
#include "gamedata/player_list_manager.h"
#include "gamedata/random_box_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/server_time_manager.h"
#include "net/user_data.h"

namespace {

// Every test starts signed in as a guest. Note adds its name and a space to loaded when its
// callback comes, so that string shows which calls have ended and in what order.
class PromotionsTest : public WorldTest {
  protected:
    void SetUp() override { EnterAsGuest(); }

    // Makes the call, expects it to succeed and gives the value that came with it.
    template <class Value>
    Value Ask(const std::function<void(Callback<bool, Value>)>& call) {
        // Stays empty both when nobody calls back and when the call fails, so neither can pass for
        // a default value that was really sent.
        std::optional<Value> answered;
        call(Callback<bool, Value>::Process([&](bool success, Value value) {
            if (success) answered = std::move(value);
        }));
        Frames();
        EXPECT_TRUE(answered);
        // A failed expectation doesn't end the test, so there must be something to return.
        return answered ? std::move(*answered) : Value();
    }

    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    CPlayerListManager& lists = CPlayerListManager::GetInstance();
};

TEST_F(PromotionsTest, BoxesAndPresentsAreRemembered) {
    CRandomBoxManager& boxes = CRandomBoxManager::GetInstance();
    Ask<int>([&](auto done) { boxes.RequestRandomBoxResult(true, done); });
    Frames(1, 90);
    // The manager forgets what it knows, so the 90 seconds checked below have to come back from
    // the server.
    boxes.Clear();
    boxes.LoadPreviousDataFromServer();
    boxes.LoadRewardCount(Note("count"));
    Frames();
    EXPECT_NEAR(boxes.GetLastGiftTime(), 90, 2);

    EXPECT_TRUE(Ask<bool>([&](auto done) { tivanne.CheckLike(done); }));
    tivanne.GetLikeReward(Note("like"));
    // The reward request above is still under way here. It was sent first, and the frames inside
    // Ask bring in both answers, so the like is already used up.
    EXPECT_FALSE(Ask<bool>([&](auto done) { tivanne.CheckLike(done); }));

    EXPECT_GT(Ask<Reward>([&](auto done) { tivanne.GetQXTivanneCoin("1", done); }).GetCoins(), 0);
    EXPECT_EQ(Ask<std::string>([&](auto done) { tivanne.RequestLumoQXCoin(done); }), "lumo%2F1");
    EXPECT_EQ(Ask<CJSONMng2>([&](auto done) { tivanne.CheckAllin(done); }).GetInt("ret", -1), 0);
    EXPECT_EQ(loaded, "count like ");
}

TEST_F(PromotionsTest, BannersAndListsOfPlayersLoad) {
    CFriendManager& friends = CFriendManager::GetInstance();
    CServerTimeManager::GetInstance().RequestServerTime({});
    CGameAdsLoader::GetInstance().LoadPromotion(Note("banners"));
    tivanne.UpdateBoardGameCooldown(Note("cooldown"));
    friends.ChangeMakeFriend(true, Note("switch"));
    friends.LoadMakeFriendList(Note("strangers"));
    // Entering game 8 before the list is asked for is what gives the list its one player.
    lists.AddPlayerToList(8, Note("entered"));
    lists.Load({});
    Frames();
    EXPECT_EQ(loaded, "banners cooldown switch strangers entered ");
    EXPECT_TRUE(CGameAdsLoader::GetInstance().FindLeftAds());
    EXPECT_EQ(lists.GetPlayerList().size(), 1u);
}

TEST_F(PromotionsTest, TheBestWinOutlastsSmallerOnesAndASignIn) {
    CUserData& user = CUserData::GetInstance();
    EXPECT_EQ(user.myBigwinIdx, -1);
    // The largest win stands in the middle: 9000 must replace 3000 and then survive 4000.
    for (int64_t win : {3000, 9000, 4000}) {
        lists.SaveJackpot(8, 0, win, 100, {});
        Frames();
    }
    EXPECT_EQ(user.myBigwinTotalWin, 9000);
    KillAndRestart();
    // Zeroed so that the 9000 below can only come from what the new sign-in brings.
    user.myBigwinTotalWin = 0;
    EnterAgain();
    EXPECT_EQ(user.myBigwinTotalWin, 9000);
}

}  // namespace
