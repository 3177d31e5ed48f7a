#pragma once

#include "engine/text/text.h"
#include "lobby/floor_feature.h"
#include "shell/lobby_mini_icon.h"
#include "shell/user_picture.h"

class CLobbySceneControl;

// The lottery machine on the lobby's floor: who won the last draw, and how long until the next.
class CLobbyLottoBoard : public FloorFeature {
  public:
    CLobbyLottoBoard(CLobbySceneControl& scene, const MiniIconList& miniIcons);
    void Update(float seconds) override;

  private:
    void UpdateLottoInfo();
    void UpdateLottoTime();
    void WriteNobody(std::string_view text);
    void Write(std::string_view name, std::string_view coin);

    CLobbySceneControl& mScene;
    const MiniIconList& mMiniIcons;
    Ref<Text> mLottoTime, mLottoName, mLottoCoin;
    CUserPicture mLottoUser;
    float mSecond = 0;
    bool mWaitLotto = true;
};
