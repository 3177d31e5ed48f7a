// What the loads before the lobby make of good and of strange answers.
#include "engine/phone/local_phone.h"
#include "net/fcm_manager.h"
#include "net/game_configure_manager.h"
#include "net/game_info_loader.h"
#include "net/log_manager.h"
#include "net/mobile_inapp_manager.h"
#include "net/server_time_manager.h"
#include "net/struct_manager.h"
#include "net/version_manager.h"
#include "net_fixture.h"

namespace {

// Gives the tests one way to run a load on any manager that reports a single bool. Load finds the
// manager's instance from the type of the method pointer, starts the request, runs the frames and
// returns the reported result. A test must prepare its answer before calling it, since the frames
// that deliver it run inside.
class LoadsTest : public NetTest {
  protected:
    template <class Manager>
    bool Load(void (Manager::*load)(OnRequestResult1)) {
        // The result alone can't tell a failed load from one that didn't report, as both leave
        // false. Counting the calls does, and it also catches a load that reports twice.
        int calls = 0;
        bool isLoaded = false;
        (Manager::GetInstance().*load)(OnRequestResult1::Process([&](bool isSucceeded) {
            ++calls;
            isLoaded = isSucceeded;
        }));
        Frames();
        EXPECT_EQ(calls, 1);
        return isLoaded;
    }
};

TEST_F(LoadsTest, TheServerNamesNewerBundlesAndTheClient) {
    // A bundle's file name is its name, date and version in a row: top, 20200102 and 7 give
    // top202001027.asb. The entries also hold a name that the game doesn't know and a second
    // android entry without a year.
    Answer("struct/mver.do", R"({"ret":0,"versionList":[
        {"name":"top","year":"2020","month":"01","day":"02","ver":"7","mver":0},
        {"name":"unknown","year":"2020","ver":"1"},
        {"name":"android","year":"1","ver":"68","mver":100000},
        {"name":"android","ver":"99","mver":100000}]})");
    CVersionManager& versions = CVersionManager::GetInstance();
    EXPECT_TRUE(Load(&CVersionManager::LoadVersion));
    EXPECT_EQ(versions.GetVersionName("top"), "top202001027.asb");
    EXPECT_FALSE(versions.GetVersion("top")->localFile);
    // The answer doesn't mention vln, so it keeps the version that the game already had, marked as
    // a local file.
    EXPECT_EQ(versions.GetVersionName("vln"), "vln201911061.asb");
    EXPECT_TRUE(versions.GetVersion("vln")->localFile);
    // A name the game doesn't know comes back unchanged, with no date or ending.
    EXPECT_EQ(versions.GetVersionName("unknown"), "unknown");
    EXPECT_EQ(versions.GetAndroidClientVersion()->GetVerNumber(), 68);
}

// An answer with ret 0 but empty tables counts as failed and leaves the manager not ready. A
// complete answer afterwards still loads.
TEST_F(LoadsTest, TablesWithoutGamesAreNoTables) {
    Answer("lobby/gsd.do", R"({"ret":0,"struct_level":[],"struct_game":[]})");
    EXPECT_FALSE(Load(&CStructManager::LoadStruct));
    EXPECT_FALSE(CStructManager::GetInstance().IsReady());
    Answer("lobby/gsd.do", R"({"ret":0,"struct_game":[{"gamecode":8,"gamename":"Abrenta"}],
                               "struct_level":[{"ulevel":2,"total_exp":10,"reward_count1":500}]})");
    EXPECT_TRUE(Load(&CStructManager::LoadStruct));
    EXPECT_EQ(CStructManager::GetInstance().FindGame(8)->gamename, "Abrenta");
    EXPECT_EQ(CStructManager::GetInstance().GetLevelReward(2), 500);
    // A level that the table lacks has a reward of 0.
    EXPECT_EQ(CStructManager::GetInstance().GetLevelReward(3), 0);
}

TEST_F(LoadsTest, ARefusedLoadOfTheSettingsChangesNothing) {
    CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    Answer("cfg/load.do", R"({"ret":0,"idx":3,"sound":1,"music":0})");
    // The refusal carries a sound value on purpose. Reading the fields before looking at ret would
    // switch the sound off.
    Answer("cfg/load.do", R"({"ret":5,"sound":0})");
    EXPECT_TRUE(Load(&CGameConfigureManager::LoadConfigure));
    EXPECT_FALSE(Load(&CGameConfigureManager::LoadConfigure));
    EXPECT_TRUE(settings.IsSoundOn());
    EXPECT_FALSE(settings.IsMusicOn());
}

TEST_F(LoadsTest, TheServersDayEnds) {
    CServerTimeManager& time = CServerTimeManager::GetInstance();
    // A day that doesn't exist, a T in place of the space and an empty text are all refused.
    for (const char* broken : {"2020-02-30 10:00:00", "2020-03-01T10:00:00", ""}) {
        Answer("lumoplay/cdt.do", std::string(R"({"ret":0,"currentTime":")") + broken + "\"}");
        EXPECT_FALSE(Load(&CServerTimeManager::RequestServerTime)) << broken;
    }
    // Extra text is accepted after the seconds, and so is a number after the day.
    for (const char* longer :
         {"2020-03-01 10:00:00 KST", "2020-03-01 10:00:00 ", "2020-03-01-7 10:00:00:250"}) {
        Answer("lumoplay/cdt.do", std::string(R"({"ret":0,"currentTime":")") + longer + "\"}");
        EXPECT_TRUE(Load(&CServerTimeManager::RequestServerTime)) << longer;
    }
    // The clock starts at 23:54:30 on a leap day, 30 seconds before 23:55, and runs from there
    // without asking the server again.
    Answer("lumoplay/cdt.do", R"({"ret":0,"currentTime":"2020-02-29 23:54:30","ms":12})");
    EXPECT_TRUE(Load(&CServerTimeManager::RequestServerTime));
    EXPECT_EQ(time.GetMissionSerial(), 12);
    // This is the day of the server's answer, 29 February, written without leading zeros.
    EXPECT_EQ(time.GetTomorrowString(), "2020-2-29");
    EXPECT_FALSE(time.CheckLottoDrawingTime());
    // The time is now 23:55:30: the drawing has begun, and the day is still the same.
    Frames(1, 60);
    EXPECT_TRUE(time.CheckLottoDrawingTime());
    EXPECT_FALSE(time.IsDiffrentDay());
    // Five more minutes lead to 00:00:30 on 1 March. The remaining time still counts to the
    // midnight that has passed, so it is negative.
    Frames(1, 300);
    EXPECT_TRUE(time.IsDiffrentDay());
    EXPECT_LT(time.GetRemainedTimeUntilTomorrow(), 0);
    // The last digit is left open because the other frames also move the clock a little.
    EXPECT_TRUE(time.GetServerTimeString().starts_with("2020-03-01 00:00:3"));
}

TEST_F(LoadsTest, TheVaultOpensAfterItsWait) {
    CGameInfoLoader& vault = CGameInfoLoader::GetInstance();
    // Before the first load the wait is unknown, which is told by -1 and not by 0.
    EXPECT_EQ(vault.GetRemainedVaultTime(), -1);
    Answer("lobby/ugi.do", R"({"ret":0,"cginfo":{"vault_date_diff":30,"vaultbuycount":3}})");
    EXPECT_TRUE(Load(&CGameInfoLoader::Load));
    EXPECT_FALSE(vault.CheckFreeUnlock());
    EXPECT_TRUE(vault.CheckVaultBuy());
    // Three purchases still allow another, four don't. The count is raised on the phone, without a
    // new load.
    vault.IncVaultBuyCount();
    EXPECT_FALSE(vault.CheckVaultBuy());
    Frames(1, 30);
    EXPECT_TRUE(vault.CheckFreeUnlock());
}

TEST_F(LoadsTest, UsageGoesOutOnceInTenSeconds) {
    CLogManager& log = CLogManager::GetInstance();
    log.Clear();
    Frames(1, 60);  // the pause counts from the first code
    for (int code : {31, 31, 64, 127, 128})
        log.SetLog(code);
    // A minute has passed since the start, but the codes are new, so this update must not send
    // them yet.
    log.Update();
    Frames();
    EXPECT_EQ(CountRequests("stat/comlog.do"), 0);
    Frames(1, 10);
    log.Update();
    // The first update has sent the codes, so a second one right after it adds no request.
    log.Update();
    Frames();
    EXPECT_EQ(CountRequests("stat/comlog.do"), 1);
    // Each number holds 32 codes as bits. Code 31 is the top bit of sc1, which makes a signed
    // number negative, and setting it twice changes nothing. Code 64 is bit 0 of sc3, and 127 is
    // bit 31 of sc4. Code 128 lies past the end and is dropped, and sc2 is left out because it is
    // empty.
    EXPECT_EQ(Requests().back().info, R"({"sc1":"-2147483648","sc3":"1","sc4":"-2147483648"})");
}

TEST_F(LoadsTest, RewardCodesWaitInLine) {
    CFCMManager& push = CFCMManager::GetInstance();
    push.Start();
    for (const char* code : {"first", "second"})
        LocalPhone::Steer({"push", "sdcd", code});
    // A message under another key must not join the line, which is why it is empty after two
    // removals.
    LocalPhone::Steer({"push", "other", "x"});
    Frames();
    EXPECT_EQ(push.GetSDCDForMobile(), "first");
    // Reading a code leaves it at the front; the next one shows after this removal.
    push.RemoveSDCD();
    EXPECT_EQ(push.GetSDCDForMobile(), "second");
    push.RemoveSDCD();
    EXPECT_FALSE(push.CheckSDCDMessage());
}

TEST_F(LoadsTest, TheStoreTellsThePrices) {
    CMobileInappManager& store = CMobileInappManager::GetInstance();
    // The empty answer holds for one load. The reload after it succeeds without new steering, so
    // an error doesn't keep the store from trying again.
    LocalPhone::Steer({"store", "empty"});
    store.ReloadAndroidProduct();
    Frames();
    EXPECT_TRUE(store.IsError());
    store.ReloadAndroidProduct();
    Frames();
    EXPECT_TRUE(store.IsReady());
    EXPECT_EQ(store.GetPriceByItemCode(9070), "$4.99");
}

}  // namespace
