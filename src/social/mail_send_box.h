/*
 * Declares the page for asking friends: Refresh starts a fill, and Update has to be called
 * repeatedly to finish it.
 */
#pragma once

#include "social/friend_row.h"
#include "social/panel_request.h"
#include "social/row_list.h"

// The mailbox's second page: friends who may be asked for help today.
class MailSendBox {
  public:
    MailSendBox(const CPanel& mail, PanelRequest& request) : mMail(mail), mRequest(request) {}
    void Init(Object* page, TemplateRef row);

    void Refresh();
    void Update();

  private:
    void Fill();
    void ShowList(bool hasFriends);
    void Ask(const char* title, const std::vector<std::string>& userIds, int logCode);

    const CPanel& mMail;
    PanelRequest& mRequest;
    Ref<Object> mPage;
    RowList<FriendRow> mItems;
    // Raised while the rows are still to be filled; never raised for a guest.
    bool mNeedSendBoxUpdating = false;
};
