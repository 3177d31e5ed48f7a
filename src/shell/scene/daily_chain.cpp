/*
 * Leads the greeting popups through a chain of steps and polls for what goes stale when the
 * server's day turns. Update first lets OpenNext open whatever has its forerunners at Done; the
 * close handlers and the listeners set in Init move a step from Open to Done. At intervals
 * CheckServer then looks for a new day, pending lotto and dice data, and a waiting push code. A
 * new day goes through LoadServerTime and OnLoadServerTime to OnDayChanged, which raises need
 * flags that later checks work off. Init must come first, because the requests are bound to
 * mOwner.
 */
#include "shell/scene/daily_chain.h"

#include "base/log.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/friend_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/mail_manager.h"
#include "gamedata/player_list_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/fcm_manager.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "net/session_scope.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

void DailyChain::Init(Component* owner) {
    mOwner = owner;
    // A popup that can't be had must not hold up the next one.
    PanelTable& panels = CUIManager::GetInstance().panels;
    // A step at Open is left only by its close handler, its answer or this listener; without the
    // listener a panel that fails to open would stop the chain there.
    panels.lumoStop.SetNotOpenedListener({owner, [this] { OnLumoStopClosed(); }});
    panels.welcome.SetNotOpenedListener({owner, [this] { mWelcome = Step::Done; }});
    panels.starterPack.SetNotOpenedListener({owner, [this] { OnStarterPackClosed(); }});
    panels.mission.SetNotOpenedListener({owner, [this] { OnDailyMissionPopupClosed(); }});
}

void DailyChain::Update(float seconds) {
    OpenNext();
    mCheckTime += seconds;
    if (mCheckTime < kCheckTime) return;
    // Starts again from zero instead of subtracting, so a frame of 5 seconds brings one check and
    // not two.
    mCheckTime = 0;
    CheckServer();
}

void DailyChain::OpenNext() {
    if (mLumoStop == Step::ToDo) OpenLumoStop();
    // OpenLumoStop sets Done at once when there is no notice, so the welcome can follow in this
    // same pass.
    if (mLumoStop == Step::Done && mWelcome == Step::ToDo) OpenWelcome();
    // Stands outside the chain and runs once: after a failure RetryAchievement repeats the
    // request, not this flag.
    if (mNeedAchievement) {
        mNeedAchievement = false;
        LoadAchievement();
    }
    bool greeted = mLumoStop == Step::Done && mWelcome == Step::Done;
    if (greeted && mStarterPack == Step::ToDo) OpenStarterPack();
    if (greeted && mStarterPack == Step::Done && mDailyMission == Step::ToDo && mBonusWaits) {
        mDailyMission = Step::Open;
        CUIManager::GetInstance().OpenMission(false);
    }
}

void DailyChain::OpenLumoStop() {
    if (!CUserData::GetInstance().lumoStop) return OnLumoStopClosed();
    mLumoStop = Step::Open;
    CUIManager::GetInstance().OpenLumoStop();
}

void DailyChain::OpenWelcome() {
    CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    // Done is the default, so that the early return below lets the chain go on. Open is set before
    // the panel is asked for: should the not-opened listener fire within that call, its Done must
    // not be overwritten.
    mWelcome = Step::Done;
    if (!profile || !profile->CheckWelcome()) return;
    mWelcome = Step::Open;
    profile->SetWelcomeStatus2();
    CUIManager::GetInstance().OpenWelcome();
}

void DailyChain::RequestWelcomeReward() {
    // The answer ends the step whether or not the reward was granted, so a refusal doesn't hold up
    // the starter pack.
    CTivanneManager::GetInstance().GetWelcomeReward(
        {mOwner, [this](bool, Reward) { mWelcome = Step::Done; }});
}

void DailyChain::OpenStarterPack() {
    CUserData& user = CUserData::GetInstance();
    mStarterPack = Step::Done;
    // The pack number counts from 1, with 0 for no offer, while the panel counts from 0: a starter
    // of 2 opens pack 1.
    if (!user.starterDirectOpen || user.starter == 0) return;
    mStarterPack = Step::Open;
    user.starterMailOn = true;
    CUIManager::GetInstance().OpenStarterPack(user.starter - 1);
}

void DailyChain::OnDailyBonusInfoReady(bool bonusEnabled) {
    // Once the missions are open or done, later news of the bonus changes nothing.
    if (mDailyMission != Step::ToDo) return;
    mBonusWaits = bonusEnabled;
    if (!bonusEnabled) mDailyMission = Step::Done;
}

// Achievements

bool DailyChain::LoadAchievement() {
    CAchievementManager& achievements = CAchievementManager::GetInstance();
    // True means that there is nothing left to wait for here: the data is ready, or this call has
    // sent the request. False means that another request is still under way, and RetryAchievement
    // comes back later.
    if (achievements.IsReady()) return true;
    if (achievements.IsWaitData()) return false;
    RequestAchievement();
    return true;
}

void DailyChain::RequestAchievement() {
    CAchievementManager::GetInstance().LoadAchievementInfo({mOwner, [this](bool success) {
                                                                if (!success)
                                                                    mOwner->StartRoutine(RetryAchievement());
                                                            }});
}

// Ends as soon as a request has gone out. If that one fails too, its own callback starts a new
// routine, so only one loop belongs to a failure.
Routine DailyChain::RetryAchievement() {
    do
        co_await Seconds(kCheckTime);
    while (!LoadAchievement());
}

// What changes with the server's day

void DailyChain::CheckServer() {
    CServerTimeManager& time = CServerTimeManager::GetInstance();
    if (time.IsValid() && time.IsDiffrentDay()) {
        time.ClearServerTime();
        LoadServerTime();
    }
    // The flag falls when the request is sent, not when it is answered. While LoadLottoInfo can't
    // ask, it stays up for the next check.
    if (mNeedLotto) mNeedLotto = !LoadLottoInfo();
    if (mNeedDice) mNeedDice = !LoadDiceInfo();
    if (CFCMManager::GetInstance().CheckSDCDMessage()) OnPushMessage();
}

void DailyChain::LoadServerTime() {
    CServerTimeManager& time = CServerTimeManager::GetInstance();
    // The day to compare with is noted before the request goes out, and again for each repeat.
    mOldServerDay = time.GetServerDay();
    time.RequestServerTime({mOwner, [this](bool success) { OnLoadServerTime(success); }});
}

void DailyChain::OnLoadServerTime(bool success) {
    CServerTimeManager& time = CServerTimeManager::GetInstance();
    if (success && time.GetServerDay() != mOldServerDay) return OnDayChanged();
    // The phone's midnight came before the server's.
    if (success) time.ClearServerTime();
    // Reached after a failure and also when the server's day is still the old one. It asks again a
    // second later, without a limit, until the day differs.
    CGameManager::GetInstance()->AddDelayedActon(
        CDelayedAction::Create().Set(0, 1, {mOwner, [this] { LoadServerTime(); }}));
}

// Open screens notice what is missing now, and ask for it again.
void DailyChain::OnDayChanged() {
    SessionScope::BeginDay();
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    CDailyCheckinManager& checkin = CDailyCheckinManager::GetInstance();
    tivanne.ClearBoardGameInfo();
    tivanne.ClearLottoInfo();
    checkin.Clear();

    PanelTable& panels = CUIManager::GetInstance().panels;
    panels.wheel.Close();
    panels.lotto.Close();
    panels.boardGame.Delete();
    if (!checkin.IsWheelTestReady()) checkin.TestDailyWheel({});

    CAchievementManager& achievements = CAchievementManager::GetInstance();
    int serial = CServerTimeManager::GetInstance().GetMissionSerial();
    // Missions are reset only when their serial has moved on; a new day under the same serial
    // keeps them.
    if (serial != achievements.GetMissionSerial()) achievements.ResetMission(serial);
    // LoadAchievement would return early while the old data counts as ready, so the request is
    // made directly.
    RequestAchievement();  // rewards grow with the player's level
    CFriendManager::GetInstance().ClearGiftListFlag();
    CFriendManager::GetInstance().ClearHelpListFlag();
    CPlayerListManager::GetInstance().ClearJackpotUserList();
    CHotTimeManager::GetInstance().LoadShopHotTime({}, false);
    // Only noted here: CheckServer sends both requests, as the lotto may have to wait until its
    // drawing is over.
    mNeedDice = true;
    mNeedLotto = true;
}

bool DailyChain::LoadLottoInfo() {
    CServerTimeManager& time = CServerTimeManager::GetInstance();
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    // False keeps mNeedLotto up: the server's time isn't known, the draw is running, or an earlier
    // request is still out.
    if (!time.IsValid() || time.CheckLottoDrawingTime() || tivanne.IsLottoWating()) return false;
    tivanne.LoadLottoInfo({mOwner, [this](bool success) {
                               if (!success) mNeedLotto = true;
                           }});
    return true;
}

bool DailyChain::LoadDiceInfo() {
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    if (tivanne.IsBoardGameDataReady()) return true;
    if (tivanne.IsWaitBoardGameApi()) return false;
    tivanne.CheckBoardGame({});
    return true;
}

// The code of a push message stays until the server has answered: a lost answer is asked for again.
void DailyChain::OnPushMessage() {
    std::string code = CFCMManager::GetInstance().GetSDCDForMobile();
    if (code.empty()) return LogInfo("fcm message received : no sdcd");
    CTivanneManager::GetInstance().RequestSDCDReward(code,
                                                     {mOwner, [](bool success, bool isLost) {
                                                          // A refusal is an answer too and removes the code;
                                                          // otherwise the same refused code would be sent
                                                          // again and again.
                                                          if (!isLost)
                                                              CFCMManager::GetInstance().RemoveSDCD();
                                                          if (success)
                                                              CMailManager::GetInstance().SetMailUpdated();
                                                      }});
}
