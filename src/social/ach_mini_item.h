#pragma once

#include "gamedata/progress_row.h"
#include "shell/panel.h"

// An achievement in the short list. The pointer on it shows its goal.
class CAchMiniItem {
  public:
    using OnClaim = std::function<void(int code, const Object* button)>;
    CAchMiniItem(Object* row, const CPanel& panel, const OnClaim& claim);
    void SetInfo(const CUserAchievement& info);

  private:
    Ref<Object> mRow;
    int mCode = -1;
};
