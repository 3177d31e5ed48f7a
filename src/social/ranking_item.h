/*
 * Declares a row that is filled from a ranking entry or from the player's own account, both by way
 * of Write.
 */
#pragma once

#include "gamedata/medal_ranking.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"
#include "shell/user_picture.h"

// A player in the ranking by medals.
class CRankingItem {
  public:
    CRankingItem(Object* row, const CPanel& panel, const MiniIconList& guestIcons);
    void SetInfo(const CAchievementRank& info);
    void SetMyRanking();

  private:
    void Write(int ranking, int medals, const std::string& name);

    // Panel and icon list are only borrowed and have to outlive the row.
    const CPanel& mPanel;
    const MiniIconList& mGuestIcons;
    Ref<Object> mRow;
    CUserPicture mPicture;
};
