#pragma once

#include <cstdint>

#include "base/my_time.h"
#include "engine/component.h"
#include "engine/motion/tween.h"
#include "foundation/asset_info.h"
#include "foundation/delayed_action_list.h"
#include "slot/game_status.h"

// The base of every machine: the slot titles, blackjack and video poker. It holds what the main scene relies
// on (status, the machine's copy of the player's credit, flags) and the operations by which the main scene
// talks to whatever machine runs. CGameInstanceManager makes machines; they delete themselves.
class CGameInstance : public Behaviour {
  public:
    // By CGameInstanceManager, once.
    void SetGameAsset(CAssetInfo* asset) { mGameAsset = asset; }
    CAssetInfo* GetGameAsset() const { return mGameAsset; }
    void SetUIParent(Object* uiParent, Object* uiParent2);  // they zoom with the machine
    Object* GetUIParent2() const { return mUIParent2.Get(); }

    // By the main scene.
    virtual void Delete();
    virtual void OnCreditChanged();
    virtual void OnScreenSizeChanged() {}
    virtual void OnVipPlanUpdated() {}
    virtual void OnSpaceKey() {}

    virtual bool CanSpin() const { return mGameReady && mStatus == GS_READY; }
    // No bet or win is between the machine and the server, so the credit may be loaded again.
    virtual bool IsAtRest() const { return CanSpin() && !mIsFreespin && mTotalWin == 0; }
    bool IsFreespin() const { return mIsFreespin; }
    bool IsGameReady() const { return mGameReady; }
    bool IsGameDone() const { return mGameDone; }
    bool IsObserver() const { return mObserverMode; }
    int64_t GetCredit() const { return mUserCredit; }
    // With `updateUserData` the player's own credit changes too, unless another player is watched.
    void AddCredit(int64_t credit, bool updateUserData);

    // Endless automatic play (count -1) keeps the screen awake and lets popups close by themselves.
    virtual void OnAutoStart(int count);
    virtual void OnAutoStop();

    // The machine and its panels come nearer, and go back. The loop kind accompanies a big win.
    void PlayMachineAni(float time);
    void PlayMachineAniLoop(float time);
    void StopMachineAni(float time);
    bool CheckMachineAni() const { return mOnMachineAni; }

    // Calls later, unless the machine was deleted meanwhile.
    void After(float seconds, Callback<> action);

  protected:
    static constexpr int64_t kAllinLimit = 10'000;

    virtual void Init();                         // on the first frame
    virtual void UpdateGame(float seconds) = 0;  // on each frame after it
    virtual void OnPrepared();                   // shortly after the pay tables came
    virtual void ClearFreeGameInfo();
    virtual void PrepareObserverspin() {}
    virtual void OnObserverSpin(bool success);

    void SetStatus(GAMESTATUS status);
    void SetInit() { SetStatus(GS_INIT); }
    void SetError() { SetStatus(GS_ERROR); }
    void SetSubStep(int subStep);  // and restarts the stopwatch
    void SetGameReady() { mGameReady = true; }
    bool CheckAllin() const;
    void RefreshAllin() { mAllin = mUserCredit < kAllinLimit; }

    void OnUpdate(float seconds) override;

    GAMESTATUS mStatus = GS_INIT;
    int mSubStep = 0;
    CMyTime mGameTime;  // since the status or step began

    int64_t mUserCredit = 0;  // bets are taken from it, wins added to it
    int64_t mTotalWin = 0;    // of a paid spin and its free spins, not yet in the credit
    bool mAllin = false;      // nearly nothing left, and reported

    // To be looked at when the machine is ready again.
    bool mOnCreditChanged = false;
    bool mOnVipPlanUpdated = false;

    bool mIsFreespin = false;
    int mCurrentFreeGame = 0;
    int mTotalFreeGame = 0;

    bool mObserverMode = false;
    bool mPrepareObserverSpin = false;

    float mGameAniScale = 1.5f;
    float mGameAniPos = 200;

  private:
    void Zoom(float scale, float pos, float time, Ease ease);

    CAssetInfo* mGameAsset = nullptr;  // released by the main scene when the game is done
    Ref<Object> mUIParent, mUIParent2;
    float mRestScale = 1, mRestY = 0;  // as the machine's layout fits it between the bars
    CDelayedActionList mActions;
    bool mNeedInit = true;
    bool mGameReady = false;
    bool mGameDone = false;
    bool mOnMachineAni = false;
    float mRetryDelay = 2;
    int mObserverFailCount = 0;
};
