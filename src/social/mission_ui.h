#pragma once

#include "shell/top/count_badge.h"
#include "social/daily_item.h"
#include "social/panel_request.h"
#include "social/panel_tabs.h"
#include "social/row_list.h"
#include "social/task_item.h"

// What the player can do today: the free bonuses, and the day's missions with their rewards.
class CMissionUI : public PanelWith<bool> {  // with the missions first
  public:
    CMissionUI();
    void Open(bool openTask) override;
    void Close() override { Delete(); }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    enum DB_MODE { DBM_BONUS, DBM_TASK };
    void Select(int mode);
    void Refresh();  // each second
    void FillBonuses();
    void FillTasks();
    void RefreshTasks();
    void ShowCompletion();

    void MissionGo(int missionCode);
    void GetMissionReward(int missionCode, const Object* button);
    void OnGetMissionRewardResult(int missionCode, Reward reward, const Object* button);

    PanelRequest mRequest;
    PanelTabs mTabs;
    RowList<CDailyItem> mDailyItems;
    RowList<CTaskItem> mTaskItems;
    CountBadge mNewBonus, mNewTask;
    float mUpdateCountTime = 0;
};
