/*
 * Declares the panel for both rankings, which share one waiting flag and one repeat pause, used
 * for the selected tab.
 */
#pragma once

#include "shell/panel.h"
#include "shell/repeat_pause.h"
#include "social/panel_tabs.h"
#include "social/ranking_ui_item.h"
#include "social/row_list.h"

// The house's rankings: the richest players, and the highest jackpots with the day's best.
class CRankingUI : public PanelWith<> {
  public:
    CRankingUI();
    void Open() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    enum Mode { NET_WORTH, JACKPOT };
    void Select(int mode);
    void AskForList();
    bool IsListReady() const;
    bool IsListWaiting() const;
    void Fill();

    PanelTabs mTabs;
    MiniIconList mMiniIcons;
    RowList<CRankingUIItem> mNetworthItems, mJackpotItems;
    // Made in OnWake, since it needs an object of the panel and the loaded icons.
    std::unique_ptr<CRankingUIItem> mDailyTopRanking;
    // Raised while the selected page's rows are still to be filled.
    bool mWaitData = false;
    RepeatPause mRepeat;
};
