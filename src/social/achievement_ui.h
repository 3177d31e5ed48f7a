#pragma once

#include "shell/repeat_pause.h"
#include "social/achievement_claims.h"
#include "social/panel_tabs.h"
#include "social/quest_item.h"
#include "social/ranking_item.h"
#include "social/row_list.h"

// The player's achievements with what they bring, and the ranking by medals.
class CAchievementUI : public AchievementClaims {
  public:
    CAchievementUI();
    void Open() override;
    void Close() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void RefreshRows() override;

  private:
    enum Page { QUEST, RANKING };
    void Select(int page);
    void AskForRanking();
    void FillQuests();
    void FillRanking();

    PanelTabs mTabs;
    MiniIconList mGuestIcons;
    RowList<CQuestItem> mQuestItems;
    RowList<CRankingItem> mRankingItems;
    std::unique_ptr<CRankingItem> mMyRanking;
    bool mNeedUpdate = false;  // the page waits for its data
    RepeatPause mRepeat;
    int mRankingUpdateCount = 0;
};
