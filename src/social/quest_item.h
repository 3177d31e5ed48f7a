#pragma once

#include "gamedata/progress_row.h"
#include "shell/panel.h"

// An achievement in the popup: its goal, how far the player is, and the next level's reward.
class CQuestItem {
  public:
    using OnClaim = std::function<void(int code, const Object* button)>;
    CQuestItem(Object* row, const CPanel& panel, const OnClaim& claim);
    void SetInfo(const CUserAchievement& info);
    int GetCode() const { return mCode; }

  private:
    Ref<Object> mRow;
    int mCode = -1;
};
