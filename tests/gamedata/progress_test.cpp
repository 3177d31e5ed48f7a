// Achievements, missions and tournaments: what is counted reaches the server once.
#include "../net/net_fixture.h"
#include "base/byte_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tournament_manager.h"
#include "net/account_info.h"

namespace {

// Answers given for one path are used up in order, and the last one goes on serving later
// requests. The achievement tests have to call LoadCatalogue before anything else; the tournament
// tests below do without it.
class ProgressTest : public NetTest {
  protected:
    // Achievements 1 (two levels) and 9, missions 100 and 103.
    void LoadCatalogue(const std::string& rows) {
        // Both catalogues travel as base64 of JSON text inside the outer JSON answer, so their own
        // quotes need no escaping.
        auto encode = [](const char* list) { return CByteUtil::ToBase64UTF8(list); };
        // The rows are pasted in front of another member, so they must end with a comma. Mission
        // rows of the player count for today only if their mserial is the 31 given here.
        Answer("ach/achinfo.do", R"({"ret":0,"missionSerial":31,"medalInfo":{"idx":4,"medalcount":0},)" +
                                     rows + R"("encodedAchievements":")" + encode(R"({"listAchievement":[
            {"code":1,"desc":"Spin-often","rewards":[{"level":1,"targetCount":3,"code":2,"count":5},
                                                     {"level":2,"targetCount":9}]},
            {"code":9,"rewards":[{"level":1,"targetCount":1000}]}]})") +
                                     R"(","encodedMission":")" + encode(R"({"listAchievement":[
            {"code":100,"rewards":[{"level":1,"targetCount":4}]},
            {"code":103,"rewards":[{"level":1,"targetCount":2}]}]})") +
                                     R"("})");
        // The answer comes in during Frames, so readiness can only be checked after it.
        achievements.LoadAchievementInfo({});
        Frames();
        ASSERT_TRUE(achievements.IsReady());
    }
    // Lets the next report go out, and gives what it holds.
    std::string Report() {
        // The count before the wait tells a new report from an old one; without it a manager that
        // stays quiet would seem to send its last request again.
        int before = CountRequests("ach/achupdate.do");
        // Seven frames of one second each, with Update called by hand after each. The Frames after
        // the loop lets the answer in, so a refusal or a loss has been dealt with when the next
        // event is counted.
        for (int i = 0; i < 7; ++i) {
            Frames(1, 1);
            achievements.Update();
        }
        Frames();
        return CountRequests("ach/achupdate.do") > before ? Requests().back().Info()["ui"].AsText() : "";
    }

    CAchievementManager& achievements = CAchievementManager::GetInstance();
};

// Three reports meet a refusal, a lost answer and a success in turn. A refused count is kept and
// added to the next one, 1 + 1 = 2. A lost count is dropped, so the third report holds only the
// newest spin.
TEST_F(ProgressTest, WhatTheServerHasNotTakenGoesOutAgain) {
    LoadCatalogue(R"("listUserAchievements":[{"idx":6,"acode":1,"alevel":1,"acount":0}],)");
    const char* const kPath = "ach/achupdate.do";
    Answer(kPath, R"({"ret":5})");
    Answer(kPath, "", kLost);
    Answer(kPath, R"({"ret":0,"listUpdateInfo":[{"idx":6,"ac":1,"av":3}]})");
    achievements.OnSpinMaster();
    achievements.OnGetWin(5'000'000'000);
    // Each count takes three fields: the index of the player's row, the code and the amount. Code
    // 1 has row 6, while 9 and 7 have no row yet and send -1. The win of five billion needs 64
    // bits.
    EXPECT_EQ(Report(), "6/1/1/-1/9/5000000000/-1/7/1");  // 7: the VIP level
    EXPECT_EQ(Report(), "");                              // only with the next event
    achievements.OnSpinMaster();
    EXPECT_EQ(Report(), "6/1/2/-1/9/5000000000/-1/7/1");
    achievements.OnSpinMaster();
    EXPECT_EQ(Report(), "6/1/1");  // the lost one may have been counted
    // The server's count of 3 meets the level's targetCount of 3.
    EXPECT_EQ(achievements.FindCompletedAchievementCount(), 1);
}

// Mission 100 has reached its goal of 4, but under serial 30 while the day is 31, so it counts as
// neither completed nor claimable.
TEST_F(ProgressTest, ANewDaysMissionsStartOver) {
    LoadCatalogue(R"("listUserAchievements":[{"acode":99},{"acode":1,"alevel":3}],"listUserMissions":[
        {"idx":1,"mcode":100,"mcnt":4,"mserial":30,"rw":"1"},{"idx":2,"mcode":103,"mcnt":119,"mserial":31}],)");
    EXPECT_TRUE(achievements.FindUserAchievement(99)->isDone);  // it has no definition
    EXPECT_TRUE(achievements.FindUserAchievement(1)->isDone);   // and this is past its last level
    EXPECT_EQ(achievements.GetCompletedMissionCount(), 0);
    EXPECT_EQ(achievements.GetClaimableMissionCount(), 0);  // 119 minutes of two hours

    Answer("ach/achupdate.do", R"({"ret":0,"listMSUpdateInfo":[{"idx":2,"ac":103,"av":1,"ms":31}]})");
    achievements.OnMissionStarted(CAchievementManager::MS_PLAYTIME);
    achievements.OnMissionStarted(CAchievementManager::MS_LOTTERY);
    EXPECT_EQ(achievements.GetUserDailyMissionCount(), 2) << "the lottery is no mission of this day";
    // One minute more makes 120, which is the goal of 2 hours, and mission 103 becomes claimable.
    Report();
    EXPECT_EQ(achievements.GetClaimableMissionCount(), 1);
    Answer("ach/dmrwd.do", R"({"ret":0,"mc":103,"rc":1,"rv":500})");
    achievements.GetMissionReward(103, {});
    Frames();
    EXPECT_EQ(achievements.GetCompletedMissionCount(), 1);
    // A new serial starts the missions over, so the one just paid is no longer completed.
    achievements.ResetMission(32);
    EXPECT_EQ(achievements.GetCompletedMissionCount(), 0);
}

TEST_F(ProgressTest, AMedalBringsTheNextLevel) {
    LoadCatalogue(R"("listUserAchievements":[{"idx":6,"acode":1,"alevel":1,"acount":3}],)");
    Answer("ach/achrwd.do", R"({"ret":0,"aidx":6,"al":2,"midx":4,"rc":2,"rv":5})");
    int rewards = 0;
    for (int code : {1, 55})
        achievements.GetAchievementReward(
            code, CAchievementManager::OnGetCallback::Process([&](bool success, int, Reward reward) {
                // The sum tells the outcomes apart: code 1 succeeds without coins and adds 1, the
                // unknown code 55 fails and adds 100. Had the 5 medals been taken for coins, the
                // sum would be 106.
                rewards += success ? 1 + int(reward.GetCoins()) : 100;
            }));
    Frames();
    EXPECT_EQ(rewards, 101) << "medals are no coins";
    EXPECT_EQ(achievements.GetCurrentMedalCount(), 5);
    // The answer's al of 2 moves the achievement on, so its goal is now the targetCount of level
    // 2.
    EXPECT_EQ(achievements.FindUserAchievement(1)->GetGoalCount(), 9);
    EXPECT_EQ(achievements.GetBestUserAchievement(), (std::vector{1, 9}));
}

TEST_F(ProgressTest, EveryWinsPointsAreSent) {
    CTournamentManager& tournament = CTournamentManager::GetInstance();
    Answer("tm/tminfo.do", R"({"ret":0,"tmid":5,"tmst":1,"tmtm":"100"})");
    Answer("tm/tmsc.do", R"({"ret":0,"addScore":10,"tmtm":"90"})");
    tournament.LoadTMInfo({});
    Frames();
    ASSERT_TRUE(tournament.IsTournamentOn());
    tournament.SetPlayerTournamentStatus(true);
    // The first points go out at once and the rest wait their turn. They are sent one by one
    // rather than added up, and the win of 0 points gets no request between 30 and 20.
    for (int points : {30, 0, 20, 10})
        tournament.UpdateScore(100, points);
    for (int i = 0; i < 4; ++i) {
        Frames();
        Frames(1, 3);
        tournament.Update();
    }
    Frames();
    std::string sent;
    for (const Request& request : Requests())
        if (request.path == "tm/tmsc.do") sent += request.Info()["sc"].AsText() + " ";
    EXPECT_EQ(sent, "30 20 10 0 0 ");  // then it only asks for news
    // Five requests were answered with addScore 10 each, so the score is 50: it follows the
    // answers and not the 60 points sent.
    EXPECT_EQ(tournament.GetRankers()[0].score, 50);
    EXPECT_NEAR(tournament.GetRemainedTournamentTime(), 90, 1);
}

// The server puts the player fifth and B sixth, both with 10 points. The list is sorted again as
// A, B, me, so the player is found at index 2, the last of three.
TEST_F(ProgressTest, ThePlayerStandsBehindEqualScores) {
    CTournamentManager& tournament = CTournamentManager::GetInstance();
    CAccountInfo::GetInstance().id = "me";
    Answer("tm/tminfo.do", R"({"ret":0,"tmid":5,"tmst":1,"tmtm":"100"})");
    Answer("tm/tmsc.do", R"({"ret":0,"addScore":10,"tmtm":"90",
        "rankersUp":[{"userId":"A","score":30,"ranking":4},{"userId":"me","score":10,"ranking":5}],
        "rankersDown":[{"userId":"B","score":10,"ranking":6}]})");
    tournament.LoadTMInfo({});
    Frames();
    tournament.SetPlayerTournamentStatus(true);
    tournament.UpdateScore(100, 10);
    Frames();
    ASSERT_EQ(tournament.GetRankers().size(), 3u);
    EXPECT_EQ(tournament.FindRankingUser("me"), 2);
}

TEST(TournamentRankingTest, ATopPlaceOutlastsAValueThatIsNoNumber) {
    const char* const kPlace = R"({"id":"7","tid":"5","sc":"9000","gk":"","rk":1})";
    // The score arrives as text and is still read as a number. The fallback to an empty ranking
    // turns a failed parse into a wrong score instead of an exception.
    EXPECT_EQ(ParseTopPlayer(kPlace, 5).value_or(CTournamentRanking()).score, 9000);
    // A place belongs to the tournament in its tid, here 5, and isn't taken for another.
    EXPECT_FALSE(ParseTopPlayer(kPlace, 6));
    EXPECT_FALSE(ParseTopPlayer("n", -1));
}

TEST(TournamentRankingTest, ThePlayerMovesInsideTheWindow) {
    auto row = [](const char* id, int64_t score, int ranking = 0) {
        return CTournamentRanking{.userId = id, .score = score, .ranking = ranking};
    };
    // The player's old row is replaced, the rows are sorted by score and then numbered on from the
    // lowest ranking in the window: 400 points between 500 and 300 give 7, 8, 9. The top player F
    // joins only when the score reaches his 9000, and then the numbers start at 1.
    const struct {
        std::vector<CTournamentRanking> window;
        int64_t myScore;
        const char* expected;
    } cases[] = {
        {{row("A", 500, 7), row("B", 300, 8), row("C", 100, 9)}, 400, "7A 8me 9B 10C "},
        {{row("X", 30, 12), row("me", 20, 11), row("Y", 10, 13)}, 40, "11me 12X 13Y "},
        {{row("X", 30, 12)}, 9500, "1me 2F 3X "},
        {{row("X", 30, 12)}, 9000, "1F 2me 3X "},  // the first place keeps an equal score
        {{}, 5, "1me "},
    };
    for (const auto& c : cases) {
        // The window is sorted in place, so each case works on a copy.
        std::vector<CTournamentRanking> window = c.window;
        SortRanking(window, row("me", c.myScore), {row("F", 9000, 1)});
        std::string found;
        for (const CTournamentRanking& place : window)
            found += std::to_string(place.ranking) + place.userId + " ";
        EXPECT_EQ(found, c.expected);
    }
}

}  // namespace
