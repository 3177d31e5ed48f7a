// The way into the game against the real local server: guest, session, and what is loaded before the lobby.
#include "net/account_info.h"
#include "net/credit_updater.h"
#include "net/game_configure_manager.h"
#include "net/login_manager.h"
#include "net/new_vip_system.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "net/struct_manager.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "net/version_manager.h"
#include "world_fixture.h"

namespace {

using BootTest = WorldTest;

// Starts all the loads before running any frames, so they are under way together. Comparing the
// whole text of marks afterwards shows that none is missing, failed or doubled, and that they
// finish in the order they were started.
TEST_F(BootTest, AGuestComesInAndEverythingLoads) {
    EnterAsGuest();
    CVersionManager::GetInstance().LoadVersion(Note("versions"));
    CProfileLoader::GetInstance().LoadUserProfile(Note("profile"));
    CServerTimeManager::GetInstance().RequestServerTime(Note("time"));
    CStructManager::GetInstance().LoadStruct(Note("tables"));
    // The loads need the session: this one asks for the game key that entering as a guest has set.
    // Its callback also receives a card, so it writes its mark by hand and passes the card on as
    // the player's own.
    CNewVipSystem::GetInstance().LoadUserVipInfo(
        CAccountInfo::GetInstance().gameKey,
        CNewVipSystem::OnLoadVip::Process([this](bool isSucceeded, const CLoadVipResult& card) {
            if (isSucceeded) loaded += "vip ";
            CNewVipSystem::GetInstance().SetPlayerVipInfo(card);
        }));
    CGameConfigureManager::GetInstance().LoadConfigure(Note("settings"));
    // The slot is a local of the test, so it is still there when the frames below deliver the
    // answer.
    CallSlot<> cocktail;
    // For this request -1 is a good answer as well as 0, so the slot gets its own test of success.
    cocktail.Call(
        {.path = CURLInfo::URL_COCKTAIL_TIME, .succeeds = [](int ret) { return ret == 0 || ret == -1; }}, {},
        Note("cocktail"));
    Frames();
    EXPECT_EQ(loaded, "versions profile time tables vip settings cocktail ");

    const CUserData& user = CUserData::GetInstance();
    EXPECT_GT(user.GetTotalCredit(), 0);
    // The seconds are left out because the clock moves on while the frames run.
    EXPECT_TRUE(CServerTimeManager::GetInstance().GetServerTimeString().starts_with("2024-03-01 12:00"));
    EXPECT_TRUE(CStructManager::GetInstance().FindGame(8));
    EXPECT_TRUE(CVersionManager::GetInstance().GetAndroidClientVersion());

    // The profile must fill in the experience before its range is checked. The reference user
    // above sees the change, as it refers to the same instance.
    CUserData::GetInstance().InitFromProfile(*CProfileLoader::GetInstance().GetProfile());
    CUserData::GetInstance().ValidateExpInfo();
    EXPECT_GT(user.endExp, user.startExp);
}

// Changes the avatar and the music, ends the game and enters again. What is read afterwards has to
// come from the server or the phone's storage.
TEST_F(BootTest, WhatThePlayerChoosesIsThereTomorrow) {
    EnterAsGuest();
    const int64_t gameKey = CAccountInfo::GetInstance().gameKey;
    CProfileLoader::GetInstance().UpdateAvatar(CProfileLoader::RT_CHANGE_LOOK, 2, Note("avatar"));
    // The defaults come before the music is switched off, so that they can't undo the choice. The
    // sound is left alone and shows at the end that the other settings were not switched off along
    // with it.
    CGameConfigureManager::GetInstance().SetDefaultInfo();
    CGameConfigureManager::GetInstance().EnableMusic(false);
    CGameConfigureManager::GetInstance().SaveGameConfig(Note("saved"));
    // The answers must arrive before the restart, or the choices might not have been saved yet.
    Frames();
    KillAndRestart();
    EnterAgain();
    // The same key shows that the player came back as the same guest and not as a new one.
    EXPECT_EQ(CAccountInfo::GetInstance().gameKey, gameKey);
    CProfileLoader::GetInstance().LoadUserProfile(Note("profile"));
    CGameConfigureManager::GetInstance().LoadConfigure(Note("settings"));
    Frames();
    // The marks from before the restart are still there, so the text covers both halves of the
    // test.
    EXPECT_EQ(loaded, "avatar saved profile settings ");
    EXPECT_EQ(CProfileLoader::GetInstance().GetProfile()->avatar, 2);
    EXPECT_FALSE(CGameConfigureManager::GetInstance().IsMusicOn());
    EXPECT_TRUE(CGameConfigureManager::GetInstance().IsSoundOn());
}

// Signs in twice with the same id and different tokens, so the token alone decides the outcome. A
// wrong one has to give its own code and not a general failure.
TEST_F(BootTest, ASocialAccountNeedsItsOwnToken) {
    auto signIn = [&](const char* token) {
        OnRequestResult2 note = OnRequestResult2::Process([this](bool, int code) { loginCode = code; });
        CLoginManager::GetInstance().Login("1000000001", token, false, CAccountInfo::LOGIN_MODE_FACEBOOK,
                                           std::move(note));
        Frames();
        return loginCode;
    };
    // The account is set to a social login first, to match the mode that Login is given.
    CAccountInfo::GetInstance().SetFacebookLogin();
    EXPECT_EQ(signIn("someone else's"), CLoginManager::LR_INVALID_TOKEN);
    EXPECT_EQ(signIn("local+social/token"), 1);
}

}  // namespace
