/*
 * Goes from a cold start to the game scene without any input: guest account, login, server loads,
 * bundles, scene. Up to the loads it is a chain of callbacks, each starting the next step; from
 * there OnUpdate watches mRunMode and the ready flags and moves on when they allow it. A refused
 * guest account is asked for again, while a failed login ends the chain.
 */
#include "devtools/test_game_start.h"

#include "base/random_util.h"
#include "devtools/log_flag.h"
#include "engine/world.h"
#include "foundation/current_game_manager.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/game_configure_manager.h"
#include "net/http_manager.h"
#include "net/login_manager.h"
#include "net/mobile_inapp_manager.h"
#include "shell/boot/game_start.h"
#include "shell/scene_names.h"

namespace {

constexpr float kScaleCheckTime = 0.3f;
constexpr float kGuestRetryTime = 0.3f;
constexpr int kMostRequests = 4;

constexpr BootLoads::Plan kPlans[] = {
    {BootLoads::Versions, 0.3f, kMostRequests}, {BootLoads::Profile, 0.3f, kMostRequests},
    {BootLoads::Tables, 0.3f, kMostRequests},   {BootLoads::ServerTime, 0.3f, kMostRequests},
    {BootLoads::Vip, 0.5f, kMostRequests},      {BootLoads::Config, 1, kMostRequests},
    {BootLoads::Cocktail, 1, kMostRequests},
};
// OnLoadEnded picks the name by the value of its BootLoads::Kind, so the order here has to be the
// enum's; that of kPlans doesn't matter to it.
constexpr const char* kLoadNames[] = {"versions", "profile",  "server time", "tables",
                                      "VIP",      "settings", "cocktail"};

}  // namespace

void CTestGameStart::OnWake() {
    CCurrentGameManager::SetCurrentGameManager(this);
    CRandomUtil::InitRandom();
    CHttpManager::GetInstance().Init();
    CGameStart::StartSounds();
    mUIRoot = CUIUtil::FindChild(Owner(), "UIRoot");
    mProgressRound = CUIUtil::FindChild(Owner(), "UIRoot/ProgressRound");
    UpdateScale();
    CUIUtil::Show(mProgressRound, true);

    if (!CAccountInfo::GetInstance().FindGuestAccount()) return MakeGuestAccount();
    LogInfo("guest account found");  // without its id: no player's data belongs into the log
    Login();
    CMobileInappManager::GetInstance();
}

void CTestGameStart::OnUpdate(float) {
    CHttpManager::GetInstance().Update();
    // The fit is renewed every 0.3 s and not just at the start, so that a change of the screen's
    // size is followed.
    if (mScaleCheck.GetSecond() >= kScaleCheckTime) {
        mScaleCheck.Catch();
        UpdateScale();
    }
    // The mode changes before Prepare is called, so the bundles are asked for once and not in
    // every frame. The scene is loaded one frame later at the earliest, because that test is the
    // else branch.
    if (mRunMode == RM_WAIT_SERVER_DATA && mLoads.AreAllIn()) {
        mRunMode = RM_LOAD_RESOURCE;
        mBundles.Prepare(this,
                         {this, [this](bool isTop, bool success) { OnBundleAnswered(isTop, success); }});
    } else if (mRunMode == RM_LOAD_RESOURCE && mTopReady && mLoungeReady) {
        LogInfo("load game scene");
        World::Get().LoadScene(GameScene::kName);
    }
}

void CTestGameStart::OnDestroy() {
    CCurrentGameManager::SetCurrentGameManager(nullptr);
}

void CTestGameStart::UpdateScale() {
    mFit.Update(Owner(), {mUIRoot.Get()});
}

void CTestGameStart::MakeGuestAccount() {
    LogInfo("make guest");
    CLoginManager::GetInstance().CreateGuestAccount(
        {this, [this](bool success, const std::string& text) { OnGuestAccountMade(success, text); }});
}

// The text is the new id, or what the server says of the failure.
void CTestGameStart::OnGuestAccountMade(bool success, const std::string& text) {
    if (!success) {
        LogError("guest account creation failed.");
        if (!text.empty()) LogError(text);
        // Tries again without limit; the pause of 0.3 s keeps a server that goes on refusing from
        // being asked in a tight loop.
        StartRoutine(RemakeGuestId());
        return;
    }
    LogInfo("guest account made");
    CAccountInfo& account = CAccountInfo::GetInstance();
    // Login takes id, token and guest from CAccountInfo, so the new account is saved and looked up
    // first, just as OnWake looks up an existing one.
    account.SaveGuestAccount(text);
    account.FindGuestAccount();
    Login();
}

Routine CTestGameStart::RemakeGuestId() {
    co_await Seconds(kGuestRetryTime);
    MakeGuestAccount();
}

void CTestGameStart::Login() {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    CLoginManager::GetInstance().Login(account.id, account.token, account.guest,
                                       CAccountInfo::LOGIN_MODE_GUEST,
                                       {this, [this](bool success, int) { OnLoginCompleted(success); }});
}

void CTestGameStart::OnLoginCompleted(bool success) {
    LogFlag("OnLoginCompleted", success);
    // Without a login no load is started, and nothing here tries again.
    if (!success) return CUIUtil::Show(mProgressRound, false);
    mLoads.Start(this, kPlans, {this, OnLoadEnded});
}

void CTestGameStart::OnLoadEnded(BootLoads::Kind kind, bool success) {
    if (!success) LogError(std::string("gave up loading : ") + kLoadNames[kind]);
    if (kind != BootLoads::Config) return;
    // The defaults have to be in place before SetSoundConfig reads the settings.
    if (!success) CGameConfigureManager::GetInstance().SetDefaultInfo();
    SetSoundConfig();
}

void CTestGameStart::SetSoundConfig() {
    CSoundManager* sounds = CSoundManager::GetInstance();
    if (!sounds) return;
    const CGameConfigureManager& settings = CGameConfigureManager::GetInstance();
    // The settings say "on" and the manager wants "mute", hence the negation: sound on becomes
    // MuteSound(false).
    sounds->MuteSound(!settings.IsSoundOn());
    sounds->MuteMusic(!settings.IsMusicOn());
}

// The two bundles may answer in either order; OnUpdate waits for both flags.
void CTestGameStart::OnBundleAnswered(bool isTop, bool success) {
    LogFlag(isTop ? "OnTopLoaded" : "OnLoungeLoaded", success);
    (isTop ? mTopReady : mLoungeReady) = true;
}
