#include "net/user_data.h"
#include "scene_fixture.h"
#include "slot/game_instance_manager.h"
#include "slot/slot_host.h"

namespace {

// A machine that is ready at once.
class TestMachine : public CGameInstance {
  public:
    // Destroying the owner leads to OnDestroy, whose report of the end lets the way back to the
    // lobby go on.
    void Delete() override {
        CGameInstance::Delete();
        Owner()->Destroy();
    }

  protected:
    void Init() override { SlotHost::Get().OnGameStarted(false); }
    void UpdateGame(float) override {}
    void OnDestroy() override { SlotHost::Get().OnGameDone(); }
};

CGameInstance* Assemble(const TitleParts& parts, CAssetInfo*) {
    return parts.machine->Add<TestMachine>();
}

class GameRunnerTest : public SceneTest {
  protected:
    // Registered once for the suite, since the manager is a singleton that outlives each test.
    static void SetUpTestSuite() {
        for (int code : {8, 9})
            CGameInstanceManager::GetInstance().Register(
                {.gameCode = code, .machineTemplate = "Panel", .assemble = Assemble, .tournament = false});
    }
    bool IsMachineThere() const { return controller->Game().GetInstance() != nullptr; }
};

TEST_F(GameRunnerTest, AGameStartsAndEndsInTheLobby) {
    controller->StartGame(false, 8, "One");
    EXPECT_TRUE(controller->IsGamePreparing());
    Frames(10);
    EXPECT_FALSE(controller->IsGamePreparing());
    ASSERT_TRUE(IsMachineThere());
    EXPECT_EQ(controller->GetMapPos(), CGameManager::MAP_POS_GAME);
    EXPECT_EQ(controller->GetCurrentGameName(), "One");

    controller->StopGame();
    Frames(2);
    EXPECT_FALSE(controller->IsGamePlaying());
    EXPECT_EQ(controller->GetCurrentGameName(), "Lobby");
}

TEST_F(GameRunnerTest, AnotherGameWaitsForTheLobby) {
    controller->StartGame(false, 8, "One");
    controller->StartGameDelayed(9);  // too early: the first one still loads
    Frames(10);
    EXPECT_EQ(controller->GetCurrentGameCode(), 8);

    // Now that game 8 runs, the call is accepted: the game is stopped first, and 9 starts some
    // frames later.
    controller->StartGameDelayed(9);
    Frames(2);
    EXPECT_FALSE(controller->IsGamePlaying());
    Frames(20);
    EXPECT_TRUE(IsMachineThere());
    EXPECT_EQ(controller->GetCurrentGameCode(), 9);
}

TEST_F(GameRunnerTest, TheLobbyShowsWithTheServersCredit) {
    controller->StartGame(false, 8, "One");
    Frames(10);
    // Set before the stop, so that the lobby comes up without a credit and stays behind the
    // loading picture.
    creditBroken = true;
    controller->StopGame();
    Frames(30);
    Object* loading = scene->Find("LoadingCanvas/ImageMainLoading");
    EXPECT_TRUE(hub.GetLobbyInstance());
    EXPECT_TRUE(loading->IsActive()) << "the credit is still unknown";

    creditBroken = false;
    // Time for the credit to be asked for again; nothing else here triggers it.
    Frames(60);
    EXPECT_FALSE(loading->IsActive());
    EXPECT_EQ(CUserData::GetInstance().GetTotalCredit(), 777);
}

TEST_F(GameRunnerTest, AFailedStartIsSaidAndLeavesTheWayFree) {
    bundlesBroken = true;
    controller->StartGame(false, 8, "One");
    Frames(10);
    EXPECT_EQ(BoxText(), "Please check internet connection");
    Press("ButtonOk");
    bundlesBroken = false;
    // The same game must start now, which shows that the failed attempt didn't leave the
    // controller busy.
    controller->StartGame(false, 8, "One");
    Frames(10);
    EXPECT_TRUE(IsMachineThere());
}

}  // namespace
