#pragma once

#include "engine/ui/toggle.h"
#include "net/reward.h"
#include "shell/lobby_mini_icon.h"
#include "shell/panel.h"
#include "shell/user_picture.h"
#include "slot/auto_close_timer.h"

// A place among the first three of a tournament, with its prize.
class CTMResultPopup : public PanelWith<int, Reward> {  // the place, its prize
  public:
    explicit CTMResultPopup(const MiniIconList& icons);
    void Open(int rank, Reward reward) override;
    void OnClickCollect();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    const MiniIconList mGuestIcons;
    Ref<Toggle> mShare;
    Ref<Object> mCollect;
    CUserPicture mIcon;
    AutoCloseTimer mAutoClose;
    int mRank = 0;
    Reward mReward;
};
