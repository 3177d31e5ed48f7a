/*
 * Puts the inbox and the send box behind two tabs of one panel. A tapped tab and Open both go
 * through Select, which shows the page and then refreshes it, and updates reach one page at a
 * time. Both pages share one request object, and so one spinner.
 */
#include "social/mail_ui.h"

#include "base/string_id.h"
#include "shell/click_sound.h"
#include "slot/game_common_info.h"
#include "social/friend_lists.h"

CMailUI::CMailUI()
    : MailPanel(PanelStyle{.popupMask = POPUPMASK_MAIL, .popIn = true}),
      mRequest(UI_CODE_MAIL, CStringId::ST_MAIL),
      mTabs(this, [this](int mode) { Select(mode); }),
      mInBox(*this, mRequest),
      mSendBox(*this, mRequest) {}

void CMailUI::OnWake() {
    Object* inBox = CUIUtil::FindChild(Owner(), "PanelInBox");
    Object* sendBox = CUIUtil::FindChild(Owner(), "PanelSendBox");
    mInBox.Init(inBox, CUIUtil::FindChild(Owner(), "PanelCollecAll"), GetAsset()->LoadTemplate("InBoxItem"));
    mSendBox.Init(sendBox, GetAsset()->LoadTemplate("SendBoxItem"));
    FriendLists::ShowEmptyText(inBox);
    FriendLists::ShowEmptyText(sendBox);
    // The order of these calls gives the tab numbers, 0 and 1, which have to match MM_INBOX and
    // MM_SENDBOX.
    mTabs.Add(CUIUtil::FindToggle(Owner(), "TabMenu/ToggleInBox"), inBox);
    mTabs.Add(CUIUtil::FindToggle(Owner(), "TabMenu/ToggleSendBox"), sendBox);
    AddClickListener(Owner(), "ButtonClose", {this, [this] { Close(); }});
}

// On the page where it was left.
void CMailUI::Open() {
    // Before the first choice GetSelected is -1, which leads to the inbox.
    Select(mTabs.GetSelected() == MM_SENDBOX ? MM_SENDBOX : MM_INBOX);
    Show();
}

void CMailUI::Select(int mode) {
    mTabs.Select(mode);
    mode == MM_INBOX ? mInBox.Refresh() : mSendBox.Refresh();
}

void CMailUI::OnUpdate(float seconds) {
    IsInboxMode() ? mInBox.Update(seconds) : mSendBox.Update();
}
