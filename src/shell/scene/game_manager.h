#pragma once

#include "base/my_time.h"
#include "foundation/delayed_action_list.h"
#include "net/balance_reload.h"
#include "net/shell_hooks.h"
#include "shell/scene/coin_flights.h"
#include "shell/scene/daily_chain.h"
#include "shell/scene/deliveries.h"
#include "shell/scene/game_reports.h"
#include "shell/scene/game_runner.h"
#include "shell/scene/player_actions.h"
#include "shell/scene/screen_fit.h"

// The controller of the main scene. Its frame loop is the heartbeat of the game: answers of the server,
// delayed actions, timers, the running game, the avatar's plans, the back key. Maps and panels report here
// what concerns the whole scene.
class CGameManager : public Behaviour, public ShellHooks {
  public:
    enum MAP_POS { MAP_POS_LOUNGE, MAP_POS_LOBBY, MAP_POS_VIP_LOBBY, MAP_POS_GAME };

    static CGameManager* GetInstance();  // none outside the main scene

    // The game that runs (shell/scene/game_runner.h).
    void StartGame(bool fromVip, int gameCode, const std::string& gameName, int freeGameCount = 0,
                   bool observer = false, int64_t observerTargetGameKey = 0) {
        mGame.StartGame(fromVip, gameCode, gameName, freeGameCount, observer, observerTargetGameKey);
    }
    void StopGame() { mGame.StopGame(); }
    void StartGameDelayed(int gameCode) { mGame.StartGameDelayed(gameCode); }
    void StartRandomGame() { mGame.StartRandomGame(); }
    void OnLobbyReady() { mGame.OnLobbyReady(); }
    bool IsGamePlaying() const { return mGame.IsPlaying(); }
    bool IsGamePreparing() const { return mGame.IsPreparing(); }
    int GetCurrentGameCode() const { return mGame.GetCode(); }
    std::string GetCurrentGameName() const;  // "Lobby" outside a game
    void ShowDefaultBg(bool isVip) { mGame.ShowDefaultBg(isVip); }
    void SetFromVip(bool fromVip) { mGame.SetFromVipLobby(fromVip); }
    GameRunner& Game() { return mGame; }
    GameReports& Reports() { return mReports; }
    Deliveries& GetDeliveries() { return mDeliveries; }

    // Where the player is. The maps say so when they have set themselves up, and again when they run.
    void SetMapPosLounge() { mMapPos = MAP_POS_LOUNGE; }
    void SetMapPosLobby();
    void SetMapPosVipLobby();
    void SetMapPosGame() { mMapPos = MAP_POS_GAME; }
    MAP_POS GetMapPos() const { return mMapPos; }
    bool IsLobbyMap() const { return mMapPos != MAP_POS_GAME; }
    void OnLoungeStarted() { mActions.OnLoungeStarted(); }
    void OnLobbyStarted(bool /*isVipLobby*/) { mActions.OnLobbyStarted(); }

    // Calls later, in game time; an owner cancels its group when it goes away.
    void AddDelayedActon(CDelayedAction action) override { mDelayedActions.Add(std::move(action)); }
    void CancelActionGroup(int groupId) { mDelayedActions.CancelGroup(groupId); }

    // Coins fly to the top bar from a place in the game root's space, which WorldToGame gives.
    void ShowCoinGet(Vec2 from, float startScale = 0.8f, float endScale = 0.4f) {
        mCoins.Show(from, startScale, endScale);
    }
    void ShowCoinGet2(Vec2 from, float startScale = 0.8f) { mCoins.ShowSlow(from, startScale); }
    void ShowMiniCoinGet(Vec2 from) { mCoins.ShowMini(from); }
    // From the button that brought them; both may fly at once.
    void ShowCoinGetFrom(const Object* button);
    void ShowCoinGet2From(const Object* button);
    Vec2 WorldToGame(Vec2 world) const;

    // The avatar's plan (shell/scene/player_actions.h).
    void AddReservedPlayerAction(CPlayerActionInfo action) { mActions.Add(action); }
    void ClearReservedPlayerAction() { mActions.Clear(); }
    void OnMissionGo(int missionCode) { mActions.OnMissionGo(missionCode); }

    // The popups that greet the player (shell/scene/daily_chain.h).
    void OnLumoStopClosed() { mDaily.OnLumoStopClosed(); }
    void RequestWelcomeReward() { mDaily.RequestWelcomeReward(); }
    void OnStarterPackClosed() { mDaily.OnStarterPackClosed(); }
    void OnDailyBonusInfoReady(bool bonusEnabled) { mDaily.OnDailyBonusInfoReady(bonusEnabled); }
    void OnDailyMissionPopupClosed() { mDaily.OnDailyMissionPopupClosed(); }
    void OnSuperDealClosed();

    // Credit, levels and passes.
    void OnHelpClickFromJS();         // for a page that hosts the game: leads straight to the support
    void OpenShop();                  // for the place where the player is, unless it is open
    void OnCreditChanged() override;  // by everybody who changes the credit outside a spin
    // Nothing of value is on its way, waits to be booked or delivered, or is in doubt.
    bool IsValueSettled() const;
    void OnPurchase(int itemCode, int amount);
    void OnVipLevelChanged(int vipLevel);
    void RefreshVipPlan();
    void GetLevelUpReward();
    void LoadUserHotTime();
    void OnAvatarChanged() override;
    void OnHotTimeInfoLoaded() override;
    void OnUserHotTimeDisabled(int hotTimeType);
    void ChangeLoadingTitle(int64_t loadingFlag, std::string_view title) override;

    // The screen. Sizes of the design are in units, those of the screen in pixels.
    const ScreenFit& GetFit() const { return mFit; }
    void ChangeSleepStatus(bool neverSleep);

    void GotoTitle();  // back to the boot scene, for another sign-in

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnPause(bool paused) override;
    void OnDestroy() override;

  private:
    void FindRoots();
    void StartLoads();
    void OnLoadUserHotTime(bool success);
    void AskForNextHotTime(int endedType, float pause);
    void ShowHotTimeEnd(int hotTimeType);
    Routine RetryUserHotTime();
    void CheckScale();
    void CheckVipPlan();
    void TellVipPlanUpdated();
    bool IsMachineAtRest() const;
    void CheckBackKey();
    void OnLevelUp(int level);
    void OnSessionError();

    Ref<Object> mUIRoot, mUIGameCanvas, mUIPopup, mUITop, mCoinCanvas, mUILoading, mTransform, mGameRoot;
    ScreenFit mFit;
    GameRunner mGame;
    GameReports mReports;
    DailyChain mDaily;
    CoinFlights mCoins;
    PlayerActions mActions;
    Deliveries mDeliveries;
    BalanceReload mBalanceReload;
    CDelayedActionList mDelayedActions;
    CMyTime mScaleCheck, mPauseTime, mCCUTime, mCheckTime;
    MAP_POS mMapPos = MAP_POS_LOUNGE;
    int mHotTimeRetryTime = 0;
    int mToldVipLevel = 0;
    bool mOnVipPlan = false;
};
