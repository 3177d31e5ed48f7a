#pragma once

#include "shell/panel_types.h"
#include "social/mail_in_box.h"
#include "social/mail_send_box.h"
#include "social/panel_tabs.h"

// The mailbox: what waits for the player, and whom he may ask for help.
class CMailUI : public MailPanel {
  public:
    CMailUI();
    void Open() override;
    bool IsInboxMode() const override { return mTabs.GetSelected() == MM_INBOX; }
    void SelectInBox() override { Select(MM_INBOX); }

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    enum MAIL_MODE { MM_INBOX, MM_SENDBOX };
    void Select(int mode);

    PanelRequest mRequest;
    PanelTabs mTabs;
    MailInBox mInBox;
    MailSendBox mSendBox;
};
