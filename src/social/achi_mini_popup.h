#pragma once

#include "base/my_time.h"
#include "social/ach_mini_item.h"
#include "social/achievement_claims.h"

// The short list beside a running game: the achievements that are closest to their next level. Games spin on
// behind it.
class CAchiMiniPopup : public AchievementClaims {
  public:
    CAchiMiniPopup();
    void Open() override;
    void Close() override;
    void Reposition() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void RefreshRows() override;

  private:
    void ChooseRows();

    std::vector<std::unique_ptr<CAchMiniItem>> mItems;
    std::vector<int> mItemInfo;  // the codes that the rows show
    CMyTime mUpdateTime;
    bool mNeedUpdateQuest = false;
};
