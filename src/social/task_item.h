#pragma once

#include "gamedata/progress_row.h"
#include "shell/panel.h"

// A mission of the day: how far it is, and its reward or the way there.
class CTaskItem {
  public:
    using OnButton = std::function<void(int missionCode, const Object* button)>;
    CTaskItem(Object* row, const CPanel& panel, const OnButton& claim, const OnButton& go);
    void SetMissionInfo(const CUserDailyMission& mission);

  private:
    Ref<Object> mRow;
    int mCode = 0;
};
