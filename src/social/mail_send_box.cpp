/*
 * Lists the friends who can be asked for help and sends the requests, to one of them or to all.
 * Refresh empties the list and raises mNeedSendBoxUpdating; Update then tries on each call until
 * the friends are ready, and fills the rows once. Row buttons and the button for all meet in Ask,
 * whose answer runs Refresh again, so the page is rebuilt from the friend manager's state.
 */
#include "social/mail_send_box.h"

#include "base/string_id.h"
#include "gamedata/mail_manager.h"
#include "net/account_info.h"
#include "net/log_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "social/friend_lists.h"

namespace {

// Friends who are there answer within a minute. Their gifts are then counted on the bar's badge, wherever the
// player is by then.
void AwaitGifts() {
    // Five more than the minute above, so that an answer given at the last moment can still be
    // counted.
    constexpr float kAnswerTime = 65;
    CGameManager* scene = CGameManager::GetInstance();
    auto show = [](bool) { CUIManager::GetInstance().OnMailContentUpdated(); };
    auto load = [scene, show] { CMailManager::GetInstance().LoadMailList({scene, show}); };
    // Bound to the scene and not to the mailbox, since the panel may be closed long before the
    // delay is over.
    scene->AddDelayedActon(CDelayedAction::Create().Set(0, kAnswerTime, {scene, load}));
}

}  // namespace

void MailSendBox::Init(Object* page, TemplateRef row) {
    mPage = page;
    mItems.Init(CUIUtil::FindChild(page, "ScrollView/Viewport/Content"), std::move(row));
    AddClickListener(page, "ButtonAskAll", {&mMail, [this] {
                                                Ask(CStringId::ST_ASK_ALL,
                                                    FriendLists::Collect(&CFBFriend::isHelpEnabled),
                                                    CLogManager::SC_MAIL_ASKALL);
                                            }});
    AddClickListener(page, "ImageNoItem/ButtonInvite",
                     {&mMail, [] { FriendLists::Invite(CLogManager::SC_MAIL_INVITE); }});
}

// A guest has no friends.
void MailSendBox::Refresh() {
    mItems.Clear();
    mNeedSendBoxUpdating = !CAccountInfo::GetInstance().guest;
    // Until the rows are in, a player with an account sees an empty list and not the picture for
    // having no friends. A guest gets that picture at once, and Update leaves it there.
    ShowList(mNeedSendBoxUpdating);
    Update();
}

void MailSendBox::Update() {
    if (CAccountInfo::GetInstance().guest) return;
    // With |= a fill that is still due stays due, and a list that is no longer ready makes one due
    // again while the page is open.
    mNeedSendBoxUpdating |= !CFriendManager::GetInstance().IsHelpListReady();  // nor after a new day
    // PrepareHelp is called only while a fill is due. If it returns false the flag stays up, and
    // the next update tries again.
    if (!mNeedSendBoxUpdating || !FriendLists::PrepareHelp()) return;
    mNeedSendBoxUpdating = false;
    FriendLists::AskPermission(&mMail);
    Fill();
}

void MailSendBox::Fill() {
    mItems.Clear();
    for (const CFBFriend& person : CFriendManager::GetInstance().GetFriends()) {
        if (!person.isHelpEnabled) continue;
        auto ask = [this](const std::string& userId) {
            PlayClick();
            Ask(CStringId::ST_ASK, {userId}, CLogManager::SC_MAIL_ASK);
        };
        mItems.Add(mMail, FriendRow::Names{"ImagePicBg/ImagePic", "ButtonAsk"}, ask).Set(person);
    }
    CUIUtil::SetText(mPage.Get(), "ButtonAskAll/Text",
                     std::to_string(CFriendManager::GetInstance().GetHelpableFriendCount()));
    ShowList(mItems.Count() > 0);
}

void MailSendBox::ShowList(bool hasFriends) {
    CUIUtil::Show(mPage.Get(), "ScrollView", hasFriends);
    CUIUtil::Show(mPage.Get(), "ButtonAskAll", hasFriends);
    CUIUtil::Show(mPage.Get(), "ImageNoItem", !hasFriends);
}

void MailSendBox::Ask(const char* title, const std::vector<std::string>& userIds, int logCode) {
    CFriendManager& friends = CFriendManager::GetInstance();
    // The request object is shared with the inbox page, so its wait counts here too. An empty list
    // has to stop before Begin, or the spinner would open with nobody to ask.
    if (mRequest.IsWaiting() || friends.IsHelpSending() || userIds.empty()) return;
    mRequest.Begin();
    friends.SendHelp(title, FriendLists::HelpMessage(), userIds, {&mMail, [this](bool success) {
                                                                      mRequest.End(success);
                                                                      if (success) AwaitGifts();
                                                                      Refresh();
                                                                  }});
    CLogManager::GetInstance().SetLog(logCode);
}
