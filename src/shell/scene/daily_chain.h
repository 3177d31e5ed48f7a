#pragma once

#include "engine/component.h"

// The popups that greet the player each time the main scene starts, one after the other: the notice that the
// service stops, the welcome reward, the starter pack, the daily missions. It also keeps an eye on what
// changes with the server's day. It runs while no game is open.
class DailyChain {
  public:
    void Init(Component* owner);
    void Update(float seconds);

    void OnLumoStopClosed() { mLumoStop = Step::Done; }
    void RequestWelcomeReward();
    void OnStarterPackClosed() { mStarterPack = Step::Done; }
    void OnDailyBonusInfoReady(bool bonusEnabled);  // the top bar's first count, by which the missions open
    void OnDailyMissionPopupClosed() { mDailyMission = Step::Done; }
    void OnPushMessage();

  private:
    static constexpr float kCheckTime = 2;
    enum class Step { ToDo, Open, Done };

    void OpenNext();
    void OpenLumoStop();
    void OpenWelcome();
    void OpenStarterPack();
    void CheckServer();
    bool LoadAchievement();
    void RequestAchievement();
    Routine RetryAchievement();
    void LoadServerTime();
    void OnLoadServerTime(bool success);
    void OnDayChanged();
    bool LoadLottoInfo();
    bool LoadDiceInfo();

    Component* mOwner = nullptr;
    Step mLumoStop = Step::ToDo, mWelcome = Step::ToDo, mStarterPack = Step::ToDo;
    Step mDailyMission = Step::ToDo;
    bool mBonusWaits = false;
    bool mNeedAchievement = true, mNeedLotto = true, mNeedDice = true;
    float mCheckTime = kCheckTime;  // so that the first check comes at once
    int mOldServerDay = 0;
};
