#pragma once

#include "gamedata/coin_rank.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"
#include "shell/user_picture.h"

// A player in the rankings: with their coins, or with a jackpot and its game.
class CRankingUIItem {
  public:
    CRankingUIItem(Object* row, const CPanel& panel, const MiniIconList& gameIcons);
    void SetRanker(const CCoinRank& ranker);
    void SetDailyBest(const CDailyJackpotUserInfo* winner);  // none: nobody yet

  private:
    void ShowEmpty();
    void ShowPlayer(const std::string& userId, bool isGuest, int ranking);
    void ShowGame(int gameCode);

    const CPanel& mPanel;
    const MiniIconList& mGameIcons;
    Ref<Object> mRow;
    Ref<Image> mGame;  // only of a jackpot
    CUserPicture mPicture;
};
