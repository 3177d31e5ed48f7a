/*
 * Runs the main scene: it connects the services at the start, drives them frame by frame and
 * passes their news on to the panels and the running game. OnWake publishes the instance and the
 * callbacks, finds the scene's roots and only then starts the parts that need them. OnUpdate is
 * the one clock for delayed actions, deliveries, prizes and balance checks, and whether a game is
 * being played decides between auto spin and the daily chain. News of credit, levels, VIP plans
 * and hot times comes in through the On... methods. OnDestroy takes back the instance and hooks,
 * so GetInstance gives null after it.
 */
#include "shell/scene/game_manager.h"

#include <algorithm>

#include "base/log.h"
#include "base/string_id.h"
#include "engine/device.h"
#include "engine/screen.h"
#include "engine/ui/input.h"
#include "engine/world.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/current_game_manager.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/bigwin_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/tivanne_manager.h"
#include "gamedata/tournament_manager.h"
#include "gamedata/tournament_prizes.h"
#include "net/fcm_manager.h"
#include "net/http_manager.h"
#include "net/inapp_manager.h"
#include "net/ledger.h"
#include "net/log_manager.h"
#include "net/login_manager.h"
#include "net/network_common_mng.h"
#include "net/new_vip_system.h"
#include "net/session_scope.h"
#include "net/user_data.h"
#include "rules/game_codes.h"
#include "shell/message_popup.h"
#include "shell/popups/login_select.h"
#include "shell/scene_names.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kSceneScaleCheckTime = 0.3f;
constexpr float kPresenceTime = 30;
constexpr float kLongPause = 60;
constexpr int kHotTimeTries = 2;  // after the first one
constexpr float kButtonCoinScale = 0.7f;
constexpr float kGameRootY = 31;  // how far the game stands above the screen's centre

CGameManager* gGameManager = nullptr;

// Levels that change the bet limits, for players whose limits don't come from their VIP level.
constexpr int kLimitLevels[] = {10, 15, 20, 30, 40, 50, 70};
constexpr int kLevelLimitedVip = 5;

// True when the stopwatch has run that long. It then starts again.
bool IsDue(CMyTime& time, float seconds) {
    // The stopwatch starts again from now and drops what was over, so a long frame makes a check
    // due once and not several times in a row.
    if (time.GetSecond() < seconds) return false;
    time.Catch();
    return true;
}

}  // namespace

CGameManager* CGameManager::GetInstance() {
    return gGameManager;
}

// Start

void CGameManager::OnWake() {
    // Set before anything else, because Deliveries::Get and the delivery steps reach the scene
    // through it.
    gGameManager = this;
    CCurrentGameManager::SetCurrentGameManager(this);
    CNetworkCommonMng::GetInstance().SetSessionErrorCallback({this, [this] { OnSessionError(); }});
    CUserData::GetInstance().levelUpCallback = {this, [this](int level) { OnLevelUp(level); }};
    CUserData::GetInstance().ValidateExpInfo();
    SlotHost::Set(&mReports);
    ShellHooks::Set(this);
    LogInfo("Start Game Scene");

    // The order counts: CheckScale and mCoins use the objects found here, and the panels opened
    // further down need the roots that FindRoots gives to CUIManager.
    FindRoots();
    CheckScale();
    mCoins.Init(this, mGameRoot.Get());
    mDaily.Init(this);
    CAssetBundleManager::GetInstance().DeleteOldCache();
    StartLoads();
    mDeliveries.Init(this);

    CUIManager& hub = CUIManager::GetInstance();
    hub.OpenTop();
    hub.PrepareVipLounge();
    hub.OpenBigwinCong();
    // Taken down at the start, so that CheckVipPlan announces an end only for a plan that was
    // running in this scene.
    mOnVipPlan = CNewVipSystem::GetInstance().CheckNewVip();
    // Follows mDaily.Init, since OnPushMessage binds its request to the owner set there.
    CFCMManager::GetInstance().SetMessageRecvCallback({this, [this] { mDaily.OnPushMessage(); }});
}

void CGameManager::FindRoots() {
    auto find = [this](const char* path) { return CUIUtil::FindChild(Owner(), path); };
    mUIRoot = find(GameScene::kUIRoot);
    mUIGameCanvas = find(GameScene::kGameCanvas);
    mUIPopup = find(GameScene::kPopupCanvas);
    mUITop = find(GameScene::kTopCanvas);
    mUILoading = find(GameScene::kLoadingCanvas);
    mCoinCanvas = find(GameScene::kCoinCanvas);
    mTransform = find(GameScene::kTransform);
    mGameRoot = find(GameScene::kGameRoot);
    mGame.Init(this, {.slotGameRoot = find(GameScene::kSlotGameRoot),
                      .gameUIRoot = find(GameScene::kGameUIRoot),
                      .gameUIRoot2 = find(GameScene::kGameUIRoot2),
                      .uiAniRoot = find(GameScene::kUIAniRoot),
                      .uiAniRoot2 = find(GameScene::kUIAniRoot2)});

    CUIManager& hub = CUIManager::GetInstance();
    hub.SetUIRoot(mUIRoot.Get());
    hub.SetGameCanvas(mUIGameCanvas.Get());
    hub.SetPopupRoot(mUIPopup.Get());
    hub.SetTopRoot(mUITop.Get());
    hub.SetLoadingRoot(mUILoading.Get());
    hub.InitLobbyArrow(mUIRoot.Get());
    hub.ShowLobbyArrow(false);
    hub.SetSimpleLoadingProgress(CUIUtil::FindChild(mUILoading.Get(), "LoadingProgress"));
    hub.InitMainLoading();

    // Both find their elements and hide themselves when they wake.
    if (Object* box = find(GameScene::kMessageBox)) {
        box->Add<CMessagePopup>(true);
        box->SetActive(true);
    }
    if (Object* select = Owner()->Find(GameScene::kLoginSelect)) {
        select->Add<CLoginSelect>();
        select->SetActive(true);
    }
}

void CGameManager::StartLoads() {
    CTivanneManager::GetInstance().LoadShopBonus({});
    CDailyCheckinManager& checkin = CDailyCheckinManager::GetInstance();
    // Data that is still ready from before is not asked for again; the same goes for the mails
    // below.
    if (!checkin.IsWheelTestReady()) checkin.TestDailyWheel({});
    CMailManager& mails = CMailManager::GetInstance();
    if (!mails.IsMailReady()) mails.LoadMailList({});
    CHotTimeManager::GetInstance().LoadShopHotTime({}, false);
    CHotTimeManager::GetInstance().ResumeClaims();
    TournamentPrizes::GetInstance().Resume();
    GetLevelUpReward();  // An earlier session may have left some unclaimed.
    LoadUserHotTime();
}

void CGameManager::LoadUserHotTime() {
    CHotTimeManager::GetInstance().LoadUserHotTimeInfo(
        {this, [this](bool success) { OnLoadUserHotTime(success); }});
}

void CGameManager::OnLoadUserHotTime(bool success) {
    if (!success) {
        // The counter is raised before the comparison: the first and second failure each start
        // another try 2 seconds later, and the third gives up, which makes three requests.
        if (++mHotTimeRetryTime <= kHotTimeTries) StartRoutine(RetryUserHotTime());
        return;
    }
    CUIManager& hub = CUIManager::GetInstance();
    if (hub.GetTopUI()) hub.GetTopUI()->OnHotTimeInfoUpdated();
    // A hidden shop is left alone, and only an open one has its offers refreshed.
    if (hub.panels.shop.IsVisible()) hub.panels.shop.Get()->RefreshItemInfo();
}

Routine CGameManager::RetryUserHotTime() {
    co_await Seconds(2);
    LoadUserHotTime();
}

// The frame loop

void CGameManager::OnUpdate(float seconds) {
    CHttpManager::GetInstance().Update();
    mDelayedActions.Process(seconds);
    if (IsDue(mScaleCheck, kSceneScaleCheckTime)) CheckScale();
    mCoins.Update(seconds);
    CAchievementManager::GetInstance().Update();
    if (IsDue(mCCUTime, kPresenceTime)) CLoginManager::GetInstance().LogToCCU();
    CBigwinManager::GetInstance().Update();
    if (IsDue(mCheckTime, 1)) {
        if (mOnVipPlan) CheckVipPlan();
        CLogManager::GetInstance().Update();
    }
    // The daily chain stands still during a game, and its look at the server's day with it. A day
    // that turns meanwhile is noticed after the game.
    if (IsGamePlaying()) {
        bool touched = Input::Get().MouseHeld() || !Input::Get().Touches().empty();
        CGameCommonInfo::GetInstance().UpdateAutoSpin(touched, seconds);
    } else {
        mDaily.Update(seconds);
    }
    mActions.Update(seconds);
    // The state of the machine is passed along so that a box of thanks doesn't appear in the
    // middle of a win.
    mDeliveries.Update(seconds, IsMachineAtRest());
    CTournamentManager::GetInstance().Update();
    TournamentPrizes::GetInstance().Update(seconds);
    mBalanceReload.Update(seconds, IsMachineAtRest());
    CheckBackKey();
    CUIManager::GetInstance().RepeatQuestion();
}

bool CGameManager::IsMachineAtRest() const {
    // Without a game there is nothing to disturb, so that counts as rest. A game that is being
    // played but has no instance yet does not.
    return !IsGamePlaying() || (mGame.GetInstance() && mGame.GetInstance()->IsAtRest());
}

void CGameManager::CheckBackKey() {
    CUIManager& hub = CUIManager::GetInstance();
    // While the support panel is visible, the back key doesn't bring up the question about
    // quitting.
    if (!Input::Get().KeyReleased(Key::Back) || hub.panels.support.IsVisible()) return;
    hub.OpenMessageBox2(UI_CODE_QUIT,
                        {this,
                         [](bool quit) {
                             if (quit) Device::Quit();
                         }},
                        CStringId::ST_LUMO_CASINO, CStringId::ST_QUITGAME, CStringId::ST_QUIT,
                        CStringId::ST_RESUME);
}

void CGameManager::OnPause(bool paused) {
    // Starts the stopwatch that is read on the return: after 60 seconds away the mails are marked
    // as updated, after 45 they are not.
    if (paused) return mPauseTime.Catch();
    CUIManager& hub = CUIManager::GetInstance();
    // The tournament panel is refreshed only when a game is there to go with it, and not for
    // blackjack.
    if (IsGamePlaying() && mGame.GetInstance() && GetCurrentGameCode() != kBlackjackCode &&
        hub.panels.tournament.Get())
        hub.panels.tournament.Get()->RefreshTM();
    if (IsDue(mPauseTime, kLongPause)) CMailManager::GetInstance().SetMailUpdated();
    CBigwinManager::GetInstance().Clear();
}

// The screen

void CGameManager::CheckScale() {
    bool changed = mFit.Update(mTransform.Get(), {mUIRoot.Get(), mUIGameCanvas.Get(), mUIPopup.Get(),
                                                  mUITop.Get(), mCoinCanvas.Get(), mUILoading.Get()});
    // Checked several times a second, so the layout is touched only when the fit has really
    // changed.
    if (!changed) return;
    CUIManager::GetInstance().Reposition();
    // The game gets the difference between half the design height and half the height in view.
    // With a design height of 1000 and a half height of 560 that is 500 - 560 = -60, so a taller
    // view gives a negative value.
    mGame.OnScreenSizeChanged(Screen::kDesignHeight / 2 - mFit.HalfHeight());
}

Vec2 CGameManager::WorldToGame(Vec2 world) const {
    // Scales to design units first and then moves the origin to the game's root, 31 units up: a
    // design point of (100, 131) becomes (100, 100). Subtracting before scaling would shift by the
    // wrong amount.
    return world * mFit.ToDesign() - Vec2{0, kGameRootY};
}

void CGameManager::ShowCoinGetFrom(const Object* button) {
    if (button) ShowCoinGet(WorldToGame(button->WorldPosition()), kButtonCoinScale);
}

void CGameManager::ShowCoinGet2From(const Object* button) {
    if (button) ShowCoinGet2(WorldToGame(button->WorldPosition()), kButtonCoinScale);
}

void CGameManager::ChangeSleepStatus(bool neverSleep) {
    Screen::KeepAwake(neverSleep);
}

// Where the player is

std::string CGameManager::GetCurrentGameName() const {
    // An empty name means that no game is open; the shop is opened with this name too.
    return mGame.GetName().empty() ? "Lobby" : mGame.GetName();
}

void CGameManager::SetMapPosLobby() {
    SetFromVip(false);
    mMapPos = MAP_POS_LOBBY;
}

void CGameManager::SetMapPosVipLobby() {
    SetFromVip(true);
    mMapPos = MAP_POS_VIP_LOBBY;
}

// Credit, levels and passes

void CGameManager::OnHelpClickFromJS() {
    CUIManager::GetInstance().OpenSupport(true);
}

void CGameManager::OpenShop() {
    CUIManager& hub = CUIManager::GetInstance();
    if (!hub.panels.shop.IsVisible()) hub.OpenShop(GetCurrentGameName());
}

void CGameManager::OnCreditChanged() {
    if (CGameInstance* game = mGame.GetInstance()) game->OnCreditChanged();
    CUIManager::GetInstance().OnCreditChanged();
}

bool CGameManager::IsValueSettled() const {
    // True only when nothing that could still change the balance is under way: ledger, open
    // deliveries, a purchase or a tournament prize. Plays waiting for their game don't count, see
    // Deliveries::IsBusy.
    return Ledger::IsSettled() && !mDeliveries.IsBusy() && !CInappManager::GetInstance().IsWating() &&
           !TournamentPrizes::GetInstance().IsBusy();
}

void CGameManager::OnPurchase(int, int amount) {
    CAchievementManager::GetInstance().OnPurchase(amount);
}

void CGameManager::OnLevelUp(int level) {
    CUIManager::GetInstance().OpenLevelUp(level);
    const int rewarded = CUserData::GetInstance().rewardedLevel;
    // Looks at the whole span since the last claimed level, so a jump over a limit isn't missed.
    // From 14 to 21 it finds 15 and 20; from 15 to 16 it finds none.
    bool changesLimits =
        std::ranges::any_of(kLimitLevels, [=](int limit) { return limit > rewarded && limit <= level; });
    // Above this VIP level the limits don't hang on the player's level, so the game needs no news.
    if (changesLimits && CUserData::GetInstance().GetVipLevel() <= kLevelLimitedVip) TellVipPlanUpdated();
}

// A claim that is still on its way may have been paid before this level, so another one follows its answer.
void CGameManager::GetLevelUpReward() {
    // Moved up when the claim is made, not when it is answered; OnLevelUp measures its span from
    // here.
    CUserData::GetInstance().rewardedLevel = CUserData::GetInstance().userLevel;
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    OnReward onAnswer;
    // Only a claim made while another is out gets this callback. It ends the repetition by itself,
    // because the claim that follows finds none waiting and passes an empty one.
    if (tivanne.IsWatingLevelupCoin()) onAnswer = {this, [this](bool, Reward) { GetLevelUpReward(); }};
    tivanne.GetLevelUpCoin(std::move(onAnswer));
}

void CGameManager::OnVipLevelChanged(int vipLevel) {
    TellVipPlanUpdated();
    // A wheel that closes doesn't know what the coin shop over it has told.
    if (std::exchange(mToldVipLevel, vipLevel) != vipLevel)
        CUIManager::GetInstance().OpenVipLevelUp(vipLevel);
}

void CGameManager::RefreshVipPlan() {
    // The old state is kept to tell a new plan from a renewed one.
    bool wasOn = std::exchange(mOnVipPlan, CNewVipSystem::GetInstance().CheckNewVip());
    // Only a plan that begins during a game turns it into a VIP game. The scene's mark and the
    // shared fromVip change together, and CheckVipPlan takes both back.
    if (mOnVipPlan && !wasOn && IsGamePlaying()) {
        SetFromVip(true);
        CGameCommonInfo::GetInstance().fromVip = true;
    }
    TellVipPlanUpdated();
}

void CGameManager::CheckVipPlan() {
    if (CNewVipSystem::GetInstance().CheckNewVip()) return;
    // Cleared before the box opens, so the once-a-second check in OnUpdate doesn't announce the
    // same end again.
    mOnVipPlan = false;
    // The exchange runs only during a game, and SetFromVip only if the game had counted as a VIP
    // one.
    if (IsGamePlaying() && std::exchange(CGameCommonInfo::GetInstance().fromVip, false)) SetFromVip(false);
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_VIP, {}, CStringId::ST_VIP_PLAN, CStringId::ST_VIP_PLAN3,
                                             CStringId::ST_OK);
    TellVipPlanUpdated();
}

void CGameManager::TellVipPlanUpdated() {
    // A game may count as played before its instance exists, so both are checked.
    if (IsGamePlaying() && mGame.GetInstance()) mGame.GetInstance()->OnVipPlanUpdated();
}

void CGameManager::OnSuperDealClosed() {
    if (CUITop* top = CUIManager::GetInstance().GetTopUI()) top->OnSuperDealClosed();
}

// One that it had interrupted goes on. The bar is up to a second early, and the server would still tell of
// the old one.
void CGameManager::OnUserHotTimeDisabled(int hotTimeType) {
    constexpr float kLastSecond = 1;
    AskForNextHotTime(hotTimeType, kLastSecond);
}

// Without an answer nobody knows whether it is over, so the question is repeated: ever more rarely, and for a
// quarter of an hour.
void CGameManager::AskForNextHotTime(int endedType, float pause) {
    constexpr float kLongestPause = 500;
    auto onLoaded = [this, endedType, pause](bool success) {
        // The pause doubles from 1 to 512 seconds. The tenth request, after 512, is the last,
        // since 512 is no longer below 500; the pauses add up to 1023 seconds.
        if (!success && pause < kLongestPause) return AskForNextHotTime(endedType, 2 * pause);
        // Passes true even after the last failure: the bar and the shop are refreshed with what is
        // known, and RetryUserHotTime doesn't start a second series of requests.
        OnLoadUserHotTime(true);
        // If another hot time is running by now, the end of the old one isn't announced.
        if (!CHotTimeManager::GetInstance().IsUserHotTimeEnabled()) ShowHotTimeEnd(endedType);
    };
    auto ask = [this, onLoaded] { CHotTimeManager::GetInstance().LoadUserHotTimeInfo({this, onLoaded}); };
    AddDelayedActon(CDelayedAction::Create().Set(0, pause, {this, ask}));
}

void CGameManager::ShowHotTimeEnd(int hotTimeType) {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        // The end sound may not have been prepared in this session, so that is made up for before
        // it is played.
        if (!sounds->IsSoundReady(CSoundManager::HOT_END)) sounds->InitHotTimeStartSound();
        sounds->PlayEffect(CSoundManager::HOT_END);
    }
    bool isMultiplier = hotTimeType == CHotTimeManager::HT_MULTIPLIER;
    CUIManager::GetInstance().OpenMessageBox3(
        UI_CODE_HOT_TIME,
        {this,
         [this](bool wantsMore) {
             if (wantsMore) OpenShop();
         }},
        isMultiplier ? CStringId::ST_HOTTIME : "BRIMSEL",
        isMultiplier ? CStringId::ST_HOTTIME_END : CStringId::ST_BRIMSEL_END, CStringId::ST_SURE,
        CStringId::ST_LATER);
}

// What the services below tell

void CGameManager::OnAvatarChanged() {
    CUIManager::GetInstance().OnAvatarChanged();
}

void CGameManager::OnHotTimeInfoLoaded() {
    CUIManager& hub = CUIManager::GetInstance();
    if (hub.GetTopUI()) hub.GetTopUI()->OnHotTimeInfoLoaded();
    if (hub.panels.shop.IsVisible()) hub.panels.shop.Get()->RefreshItemInfo();
}

void CGameManager::ChangeLoadingTitle(int64_t loadingFlag, std::string_view title) {
    CUIManager::GetInstance().ChangeLoadingTitle(loadingFlag, title);
}

void CGameManager::OnSessionError() {
    CUIManager::GetInstance().Ask({UI_CODE_DUPLICATE_LOGIN,
                                   {this, [](bool) { Device::Quit(); }},
                                   CStringId::ST_ERROR,
                                   "Duplicated connection!!",
                                   CStringId::ST_OK});
}

// The end

void CGameManager::GotoTitle() {
    CNetworkCommonMng::GetInstance().SetSessionErrorCallback({});
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->Delete();
    World::Get().LoadScene(BootScene::kName);
}

void CGameManager::OnDestroy() {
    gGameManager = nullptr;
    SlotHost::Set(nullptr);
    ShellHooks::Set(nullptr);
    CFCMManager::GetInstance().SetMessageRecvCallback({});
    CUserData::GetInstance().levelUpCallback = {};
    CCurrentGameManager::SetCurrentGameManager(nullptr);
    mDelayedActions.Clear();
    SessionScope::End();
    CUIManager::GetInstance().Clear();
    CAssetBundleManager::GetInstance().Invalidate();
}
