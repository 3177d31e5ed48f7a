#pragma once

#include "shell/panel.h"
#include "social/friend_row.h"
#include "social/panel_request.h"
#include "social/row_list.h"

// The player's friends from the social network, each of whom may get a gift a day.
class CFriendUI : public PanelWith<> {
  public:
    CFriendUI();
    void Open() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void Fill();
    void ShowList(bool hasFriends);
    void RefreshButtons();
    void SendGift(const std::vector<std::string>& userIds, int logCode);

    PanelRequest mRequest;
    RowList<FriendRow> mFriendItem;
    bool mNeedInit = false;
};
