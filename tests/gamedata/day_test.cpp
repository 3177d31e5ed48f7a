// A player's day with the real local server: what the game is told to have won is what the server has booked.
#include "../net/world_fixture.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/user_data.h"

namespace {

class DayTest : public WorldTest {
  protected:
    DayTest() { EnterAsGuest(); }

    // Sets the given values on the server's player and returns the resulting state; without values
    // it just reads it.
    Json Player(const Json& values = Json::Object()) { return Server().Control("player", values); }
    // Adds the coins of an answer to what the player believes to have.
    OnReward Book() {
        return OnReward::Process([this](bool success, Reward reward) {
            credit += reward.GetCoins();
            successes += success;
        });
    }
    void SpinWheel(int64_t serial) {
        checkin.RequestWheelSpin(
            serial, CDailyCheckinManager::WHEEL_DAILY, false,
            CDailyCheckinManager::OnWheelSpins::Process(
                [this](bool, std::vector<WheelSpin> spins) { wheelPrize = spins.at(0).reward.GetCoins(); }));
        // The answer comes during these frames, so wheelPrize is set when the method returns.
        Frames();
    }

    int64_t credit = 0, wheelPrize = 0;
    int successes = 0;
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    CDailyCheckinManager& checkin = CDailyCheckinManager::GetInstance();
    CAchievementManager& achievements = CAchievementManager::GetInstance();
};

// A guest without presents must still get every part loaded and ready, with nothing to claim in
// it.
TEST_F(DayTest, NothingDisturbsWhoGetsNoPresents) {
    checkin.TestDailyWheel({});
    tivanne.LoadShopBonus({});
    tivanne.LoadLottoInfo({});
    tivanne.CheckBoardGame({});
    achievements.LoadAchievementInfo({});
    Frames();
    EXPECT_TRUE(checkin.IsWheelTestReady() && !checkin.IsWheelOn());
    EXPECT_TRUE(tivanne.IsShopBonusReady() && tivanne.GetShopBonusRemainedTime() > 0);
    EXPECT_TRUE(tivanne.GetLottoInfo() && !tivanne.CheckDailyLotto());
    EXPECT_TRUE(tivanne.IsBoardGameDataReady() && !tivanne.CheckFreeBoardGameOn());
    EXPECT_TRUE(achievements.IsReady() && achievements.GetClaimableMissionCount() == 0);
}

TEST_F(DayTest, EveryPresentIsBookedOnce) {
    // The starting credit comes from the server. From here on the test adds each reward it is told
    // of, and the two sums must stay equal.
    credit = Player(Json::Object().Set("presents", 1).Set("mail", 5000).Set("rubies", 1))["credit"].AsInt();

    // The same request goes out twice, but just the first reward is added. If the server paid the
    // second one too, its credit would be higher than ours.
    for (int i = 0; i < 2; ++i) {
        checkin.RequestDayCheckin(CDailyCheckinManager::OnCheckinResult::Process(
            [this, i](bool, const CCheckinInfo*, Reward reward) {
                credit += i > 0 ? 0 : reward.GetCoins();
            }));
        Frames();
    }
    EXPECT_EQ(checkin.GetCheckinInfo()->GetDayInfo(), 1);
    EXPECT_EQ(Player()["credit"].AsInt(), credit);

    checkin.TestDailyWheel({});
    Frames();
    ASSERT_TRUE(checkin.IsWheelOn());
    SpinWheel(checkin.GetWheelSerial());
    ASSERT_GT(wheelPrize, 0);
    credit += wheelPrize;
    // The serial is the one already used, so the server must not book another prize. The answer
    // overwrites wheelPrize, which is why the first prize was added before.
    SpinWheel(checkin.GetWheelSerial());  // sent again
    EXPECT_EQ(Player()["credit"].AsInt(), credit);

    CMailManager::GetInstance().LoadMailList({});
    Frames();
    ASSERT_EQ(CMailManager::GetInstance().GetMailCount(), 2);  // one is the mascot's
    for (int i = 0; i < 2; ++i) {
        // Reading the same mail again must not pay again, whatever reward the second answer names.
        CMailManager::GetInstance().ReadMailMany({1}, OnReward::Process([this, i](bool, Reward reward) {
                                                     credit += i > 0 ? 0 : reward.GetCoins();
                                                 }));
        Frames();
    }
    EXPECT_EQ(Player()["credit"].AsInt(), credit);

    tivanne.LoadLottoInfo({});
    Frames();
    ASSERT_TRUE(tivanne.CheckDailyLotto());
    for (int i = 0; i < 3; ++i) {  // the third one is too dear
        const CLottoResult& draw = *tivanne.GetLottoInfo();
        // The first draw is the free one, the second costs the single ruby given at the start, and
        // the third finds none left. That leaves two results and no rubies.
        tivanne.LottoBuy(i > 0, draw.lottoSerial, draw.lottoTime, i, {1, 2, 3, 4, 5, 100}, {});
        Frames();
    }
    EXPECT_EQ(tivanne.GetLottoInfo()->result.size(), 2u);
    EXPECT_EQ(Player()["rubies"].AsInt(), 0);

    Player(Json::Object().Set("rubies", 15));
    int64_t serial = 0;
    checkin.RequestWheelSerial(OnRequestResult5::Process([&](bool, int64_t fresh) { serial = fresh; }));
    Frames();
    // Both rounds send one serial. The repeated one still answers with ten catches, but rubies and
    // coins are booked once: 15 - 10 = 5.
    for (bool isRepeated : {false, true}) {
        tivanne.RequestPM(serial, 3, {},
                          OnRequestResult11::Process([&](bool, Reward reward, std::vector<int> catches) {
                              credit += isRepeated ? 0 : reward.GetCoins();
                              EXPECT_EQ(catches.size(), 10u);
                          }));
        Frames();
    }
    EXPECT_EQ(Player()["rubies"].AsInt(), 5);
    EXPECT_EQ(Player()["credit"].AsInt(), credit);

    tivanne.LoadShopBonus({});
    // Three hours pass in one frame, which makes the shop bonus due.
    Frames(1, 3 * 60 * 60);
    Frames();
    tivanne.RequestShopBonus(Book());
    tivanne.GetMiniCoin(BonusCoinsService::MINI_COIN_COLLECT, Book());
    Frames();
    // Both requests have to succeed, or equal credits could just mean that nothing was paid.
    EXPECT_EQ(successes, 2);
    EXPECT_EQ(Player()["credit"].AsInt(), credit);
}

TEST_F(DayTest, AMissionIsCountedAndPaid) {
    credit = Player()["credit"].AsInt();
    achievements.LoadAchievementInfo({});
    Frames();
    achievements.OnMissionStarted(CAchievementManager::MS_TIMEBONUS);
    // Seven frames of one second each let the started mission collect its time. Update is called
    // by hand here, and the frames after the loop bring the server's answers.
    for (int i = 0; i < 7; ++i) {
        Frames(1, 1);
        achievements.Update();
    }
    Frames();
    ASSERT_EQ(achievements.GetClaimableMissionCount(), 1);
    // The reward is claimed twice and counted once, as with the presents.
    for (int i = 0; i < 2; ++i) {
        achievements.GetMissionReward(
            CAchievementManager::MS_TIMEBONUS,
            CAchievementManager::OnGetCallback::Process(
                [this, i](bool, int, Reward reward) { credit += i > 0 ? 0 : reward.GetCoins(); }));
        Frames();
    }
    EXPECT_EQ(Player()["credit"].AsInt(), credit);
    EXPECT_EQ(achievements.GetCompletedMissionCount(), 1);

    // A day later the missions are loaded afresh and yesterday's completed one no longer counts.
    Frames(1, 24 * 60 * 60);
    achievements.LoadAchievementInfo({});
    Frames();
    EXPECT_EQ(achievements.GetCompletedMissionCount(), 0);
}

}  // namespace
