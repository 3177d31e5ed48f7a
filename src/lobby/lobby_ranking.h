#pragma once

#include <vector>

#include "engine/text/text.h"
#include "gamedata/coin_rank.h"
#include "lobby/floor_feature.h"
#include "shell/lobby_mini_icon.h"
#include "shell/repeat_pause.h"
#include "shell/user_picture.h"

class CLobbySceneControl;

// One row of the leader board: a player with their coins, or a jackpot with its game.
class CLobbyRankingItem {
  public:
    CLobbyRankingItem(const Referable* owner, Object* item, int ranking, const MiniIconList& miniIcons,
                      const MiniIconList& guestIcons);

    void SetCoinRanker(const CCoinRank* ranker);
    void SetJackpotRanker(const CCoinRank* ranker);
    void UpdateFromDailyUser(const CDailyJackpotUserInfo* user);
    void ClearInfo();
    void Show(bool visible);

  private:
    void Write(std::string_view name, int64_t coins);
    void ShowGame(PictureRef icon);

    const Referable* mOwner;
    const MiniIconList* mMiniIcons;
    const MiniIconList* mGuestIcons;
    Ref<Object> mRankingItem, mIconBg;
    Ref<Text> mName, mCoin;
    Ref<Image> mGameIcon;
    CUserPicture mUserIcon;
};

// The leader board on the lobby's floor: the richest players, or the best jackpots and the day's best.
class CLobbyRanking : public FloorFeature {
  public:
    CLobbyRanking(CLobbySceneControl& scene, const MiniIconList& miniIcons);
    void Update(float seconds) override;
    void OnButtonClick(int buttonId) override;

  private:
    enum Mode { NET_WORTH, JACKPOT };
    void Select(Mode mode);
    void AskForLists();
    bool IsListReady() const;
    bool IsListWaiting() const;
    void Fill();
    void FillCoins();
    void FillJackpots();
    void RefreshDaily();

    CLobbySceneControl& mScene;
    MiniIconList mGuestIcons;
    std::vector<CLobbyRankingItem> mCoinRankingItems, mJackpotRankingItems;  // the last is the day's best
    Mode mMode = NET_WORTH;
    bool mNeedInitRanking = true;
    RepeatPause mRepeat;
};
