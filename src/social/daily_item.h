#pragma once

#include "shell/panel.h"
#include "shell/top/top_badges.h"

// A free bonus of the day in the missions' popup: there now, or how long until it is, or neither while the
// server has not told. A tap leads to it.
class CDailyItem {
  public:
    CDailyItem(Object* row, const CPanel& panel, const std::function<void(int)>& go);
    void SetItemType(DailyBonus itemType);
    void Refresh();  // each second

  private:
    Ref<Object> mRow;
    DailyBonus mItemType = DailyBonus::Wheel;
};
