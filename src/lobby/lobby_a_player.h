#pragma once

#include "engine/text/text.h"
#include "gamedata/coin_rank.h"
#include "lobby/walker.h"
#include "shell/lobby_mini_icon.h"
#include "shell/user_picture.h"

// Another player on the lobby's floor, out of the ranking by coins, in their own clothes and with their name
// over the head. They cross the floor and leave, or wander about for a while.
class CLobbyAPlayer : public CWalker {
  public:
    struct Floor {
        float start, end;
    };
    CLobbyAPlayer(const CLobbyAniInfo& info, Floor floor, const MiniIconList& guestIcons, Callback<> onLeft);

    void Enter(const CCoinRank& who);
    bool IsVisible() const { return Owner()->IsActive(); }
    int64_t GetGameKey() const { return mRankerInfo.gameKey; }
    bool CheckArea(float centerX, Vec2 point) const;  // the point counts from the middle of the view

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnArrived() override;
    void Face(bool left) override;
    float GetSize() const override { return mScale; }
    float GetPace() const override;

  private:
    enum PlayerType { GO_RIGHT, GO_LEFT, WANDER };
    enum SubStep { WALK, PAUSE, LAUGH, AFTER_LAUGH };

    void SelectTrack();
    void SetRandomPlayerType(bool resetPos);
    void CrossFloor();
    void Wander();
    void Rest(SubStep step, float seconds);
    void OnPauseOver();
    void Laugh();
    void Leave();

    void PrepareIcon();
    void ShowMedal(int ranking);

    Floor mFloor;
    const MiniIconList& mGuestIcons;
    Callback<> mOnLeft;
    CCoinRank mRankerInfo;
    CUserPicture mUserIcon;
    Ref<Object> mIconBg;
    Ref<Text> mName;
    PlayerType mPlayerType = WANDER;
    SubStep mSubStep = WALK;
    float mScale = 1, mSpeed = 300;
    float mRestTime = 0;
};
