/*
 * Runs the game's client managers against the server within one process, over HTTP on the loopback
 * address. The server has a thread of its own, while the test's thread plays the frames: Ask
 * starts a request and then pumps HTTP and the manager so that the answer can be reported. The
 * managers are singletons, so the account, the session and the settings carry over from one call
 * to the next, and the fixture has to end the session and reset HTTP when a test is done.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <thread>

#include "base/builtin_text.h"
#include "base/clock.h"
#include "base/settings.h"
#include "engine/http.h"
#include "engine/preferences.h"
#include "http_front.h"
#include "net/account_info.h"
#include "net/credit_updater.h"
#include "net/game_configure_manager.h"
#include "net/http_manager.h"
#include "net/login_manager.h"
#include "net/new_vip_system.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "net/session_scope.h"
#include "net/struct_manager.h"
#include "net/user_data.h"
#include "net/version_manager.h"
#include "world.h"

// The game's own client against the server: what one sends, the other understands.
class Client : public testing::Test {
  protected:
    Client()
        : mData(std::filesystem::temp_directory_path() / ("localserver_client." + std::to_string(getpid()))),
          mWorld({.data = mData, .tables = CASINO_SERVER_TABLES, .control = true}),
          mFront(mWorld) {
        // Ten seconds before midnight. Each Ask adds 0.1 s, so the five calls up to the check of
        // the server's day take half a second and the day is still the 4th.
        Clock::UseManual(*DateTime::From(2026, 3, 4, 23, 59, 50));
        // Port 0 lets the system choose a free one, and Bind returns it for the address. It must
        // be bound before the thread enters Run.
        UseServer("http://127.0.0.1:" + std::to_string(mFront.Bind(0)));
        mThread = std::thread([this] { mFront.Run(); });
        SetBuiltinTextSource(
            [](std::string_view) { return std::optional<std::string>("h end top 2026 1 1 1 1 end"); });
        Preferences::Get().Open(mData / "phone.json");
    }
    // The client lets go of its requests while the server still runs. Stop has to come before
    // join, which would otherwise wait for a Run that does not end.
    ~Client() override {
        SessionScope::End();
        Http::Get().Reset();
        mFront.Stop();
        mThread.join();
        std::filesystem::remove_all(mData);
    }

    // Starts a call and gives what it reports first.
    template <class Result, class Start>
    bool Ask(Start start) {
        // Stays false when nothing is reported within the six frames, so a call without an answer
        // counts as failed.
        bool isSucceeded = false;
        start(Result::Process([&](bool ok, auto...) { isSucceeded = ok; }));
        for (int frame = 0; frame < 6; frame++) {
            Clock::Advance(1 / 60.0);
            Http::Get().Pump();
            CHttpManager::GetInstance().Update();
        }
        return isSucceeded;
    }

    std::filesystem::path mData;
    World mWorld;
    HttpFront mFront;
    std::thread mThread;
};

TEST_F(Client, SignsInAsAGuestAndLoadsWhatItNeedsToStart) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    CLoginManager& login = CLoginManager::GetInstance();
    std::string id;
    // This callback has another signature than the ones Ask can judge. The empty Ask below only
    // plays the frames in which the answer arrives, and its own result means nothing.
    login.CreateGuestAccount(OnRequestResult6::Process([&](bool, std::string made) { id = made; }));
    Ask<OnRequestResult1>([](auto) {});
    account.SaveGuestAccount(id);
    ASSERT_TRUE(account.FindGuestAccount());
    account.SetGuestLogin();
    auto signIn = [&](auto done) { login.Login(account.id, account.token, true, account.loginMode, done); };
    ASSERT_TRUE(Ask<OnRequestResult2>(signIn));
    EXPECT_EQ(CUserData::GetInstance().GetTotalCredit(), 1'000'000);
    // The id's first letter gives way to the word: g12 would be shown as guest12.
    EXPECT_EQ(account.displayName, "guest" + id.substr(1));

    EXPECT_TRUE(Ask<OnRequestResult1>([](auto done) { CVersionManager::GetInstance().LoadVersion(done); }));
    EXPECT_EQ(CVersionManager::GetInstance().GetAndroidClientVersion()->ver, "67");
    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CProfileLoader::GetInstance().LoadUserProfile(done); }));
    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CServerTimeManager::GetInstance().RequestServerTime(done); }));
    EXPECT_EQ(CServerTimeManager::GetInstance().GetServerDay(), 4) << "the game's own clock";
    EXPECT_TRUE(Ask<OnRequestResult1>([](auto done) { CStructManager::GetInstance().LoadStruct(done); }));
    EXPECT_EQ(CStructManager::GetInstance().FindGame(8)->gamename, "Abrenta");
    EXPECT_TRUE(Ask<CNewVipSystem::OnLoadVip>(
        [&](auto done) { CNewVipSystem::GetInstance().LoadUserVipInfo(account.gameKey, done); }));
    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CGameConfigureManager::GetInstance().LoadConfigure(done); }));
    EXPECT_TRUE(Ask<CCreditUpdater::OnLoadCreditCallback>(
        [](auto done) { CCreditUpdater::GetInstance().LoadUserCredit(done); }));

    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CProfileLoader::GetInstance().UpdateAvatar(0, 2, done); }));
    EXPECT_EQ(CProfileLoader::GetInstance().GetProfile()->avatar, 2);
    CGameConfigureManager::GetInstance().EnableMusic(false);
    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CGameConfigureManager::GetInstance().SaveGameConfig(done); }));
    // The session ends before the settings are loaded again, so that the checks below see what the
    // server kept.
    SessionScope::End();
    EXPECT_TRUE(
        Ask<OnRequestResult1>([](auto done) { CGameConfigureManager::GetInstance().LoadConfigure(done); }));
    EXPECT_FALSE(CGameConfigureManager::GetInstance().IsMusicOn());
    EXPECT_TRUE(CGameConfigureManager::GetInstance().IsSoundOn());
}

TEST_F(Client, SignsInThroughASocialNetwork) {
    // The inner lambda copies the token, because the outer one's parameter may be gone when Ask
    // calls it.
    auto signIn = [](std::string token) {
        return [=](auto done) { CLoginManager::GetInstance().Login("1000000001", token, false, 1, done); };
    };
    // The account is a singleton, so whatever an earlier test left in it is cleared first.
    CAccountInfo::GetInstance() = {};
    CAccountInfo::GetInstance().SetFacebookLogin();
    EXPECT_FALSE(Ask<OnRequestResult2>(signIn("someone else's")));
    EXPECT_TRUE(Ask<OnRequestResult2>(signIn("local+social/token")));
}
