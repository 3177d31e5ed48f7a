/*
 * Shows the loaded mails as rows and lets the player collect or answer them, one by one or
 * together. Refresh rebuilds the list from CMailManager, or starts a load and leaves it to Update
 * to come back when the list is in. Reading goes through CanRead and then ReadMail or
 * ReadMailMany; the answer passes the reward on, and Refresh follows. mRequest holds back a second
 * reading while one is waited for, except for rubies.
 */
#include "social/mail_in_box.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "base/string_id.h"
#include "gamedata/mail_manager.h"
#include "net/credit_updater.h"
#include "net/facebook_manager.h"
#include "net/log_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/take_coins.h"
#include "shell/top/top_badges.h"
#include "social/friend_lists.h"

namespace {

constexpr float kListIsOld = 3600;  // seconds
constexpr size_t kMostAppRequests = 25;
constexpr float kCollectAllScale = 0.7f;

CMailManager& Mails() {
    return CMailManager::GetInstance();
}

// Mails without a valid sender are left out, as there is nobody to send the answer to.
bool AsksForHelp(const CMailData& mail) {
    return mail.IsHelpMail() && mail.IsUserIdValid();
}

void Log(int code) {
    CLogManager::GetInstance().SetLog(code);
}

}  // namespace

void MailInBox::Init(Object* page, Object* confirmation, TemplateRef row) {
    mPage = page;
    mConfirmation = confirmation;
    CUIUtil::Show(confirmation, false);
    mItems.Init(CUIUtil::FindChild(page, "ScrollView/Viewport/Content"), std::move(row));
    AddClickListener(page, "ButtonHelpAll", {&mMail, [this] { OnHelpAll(); }});
    ClickWhileGrey(page, "ButtonHelpAll");
    AddClickListener(page, "ButtonCollectAll", {&mMail, [this] { OnCollectAll(); }});
    AddClickListener(page, "ImageNoItem/ButtonInvite",
                     {&mMail, [] { FriendLists::Invite(CLogManager::SC_MAIL_INVITE); }});
    AddClickListener(confirmation, "ButtonCollectNow", {&mMail, [this] { OnCollectNow(); }});
    AddClickListener(confirmation, "ButtonClose", {&mMail, [this] { CUIUtil::Show(mConfirmation, false); }});
}

// The list

void MailInBox::Refresh() {
    mItems.Clear();
    ShowList(true);
    mNeedInBoxUpdating = NeedsLoad();
    if (mNeedInBoxUpdating) {
        if (!Mails().IsWaitList()) Mails().LoadMailList({});
        return;
    }
    AddOffer();
    // Expiry is measured against the time since the list was received, so mails that ran out
    // meanwhile get no row.
    for (const CMailData& mail : Mails().GetMails())
        if (!mail.CheckExpired(Mails().GetPassedRecvTime())) AddRow().SetMail(mail);
    ShowList(mItems.Count() > 0);
    CUIUtil::EnableButton(mPage.Get(), "ButtonHelpAll", std::ranges::any_of(Mails().GetMails(), AsksForHelp));
}

// Asked by Refresh, and by Update while a load is due. A list that turns an hour old on the screen
// is thus loaded again at the next Refresh and not before.
bool MailInBox::NeedsLoad() const {
    return !Mails().IsMailReady() || Mails().CheckMailUpdate() || Mails().GetPassedRecvTime() >= kListIsOld;
}

CInBoxItem& MailInBox::AddRow() {
    return mItems.Add(
        mMail, [this](const CInBoxItem& item) { OnCollect(item); }, [this] { Refresh(); });
}

void MailInBox::AddOffer() {
    // starter 1 means package 0, and another value, such as 2, package 1. Refresh adds the offer
    // before the mails, so it is the first row.
    if (CountStarterMail() > 0) AddRow().SetOffer(CUserData::GetInstance().starter == 1 ? 0 : 1);
}

void MailInBox::ShowList(bool hasMails) {
    for (const char* name : {"ScrollView", "ButtonHelpAll", "ButtonCollectAll"})
        CUIUtil::Show(mPage.Get(), name, hasMails);
    CUIUtil::Show(mPage.Get(), "ImageNoItem", !hasMails);
}

void MailInBox::Update(float seconds) {
    const bool isWaiting = Mails().IsWaitList();
    // There are two ways out of waiting: the list is in and fresh, or the time of mRepeat is over,
    // and then Refresh asks again unless a load still runs. Refresh has just replaced the rows, so
    // they need no update in this frame.
    if (mNeedInBoxUpdating && ((!isWaiting && !NeedsLoad()) || mRepeat.IsOver(seconds, isWaiting)))
        return Refresh();
    for (size_t i = 0; i < mItems.Count(); ++i)
        mItems[i].Update(seconds);
}

// One mail

// The new coins would race with a credit that is being loaded.
bool MailInBox::CanRead() const {
    return !Mails().IsReading() && !CCreditUpdater::GetInstance().IsCreditLoading();
}

void MailInBox::OnCollect(const CInBoxItem& item) {
    PlayClick();
    const CMailData& mail = item.GetMail();
    if (!CanRead()) return;
    if (mail.IsTivanneBonus()) return CUIManager::GetInstance().OpenTivanneBonus(mail.idx);
    // Rubies come before the check of mRequest, so they can be taken while the popup waits for
    // something else; CanRead still applies.
    if (mail.IsRubyMail()) return ReadRubies(mail);
    if (mRequest.IsWaiting()) return;
    if (mail.IsHelpMail())
        HelpBack(mail);
    else if (mail.IsCoinType())
        Read(item);
}

void MailInBox::Read(const CInBoxItem& item) {
    // Taken now, as the item may be gone when the answer comes: Refresh clears the rows.
    Ref<const Object> button = item.GetButton();
    Mails().ReadMail(item.GetMail().idx,
                     AwaitRead([button](Reward reward) { TakeCoins(std::move(reward), button.Get()); }));
}

// Rubies need no spinner, so their answer leaves alone whatever else the popup is waiting for.
void MailInBox::ReadRubies(const CMailData& mail) {
    Mails().ReadMail(mail.idx, {&mMail, [this](bool success, Reward reward) {
                                    if (!success) mRequest.ShowFailure();
                                    reward.Book();
                                    Refresh();
                                }});
}

void MailInBox::HelpBack(const CMailData& mail) {
    // The sender's id is copied for the same reason: mail belongs to a row that Refresh may clear
    // first.
    Mails().ReadMail(mail.idx, AwaitRead([user = mail.mail_from_userid](Reward reward) {
                         reward.Book();
                         CFacebookManager::GetInstance().SendAppRequest(CStringId::ST_HELP_FRIEND,
                                                                        FriendLists::GiftMessage(), {user});
                     }));
}

void MailInBox::ReadMany(const MailIds& ids, OnRead onRead) {
    Mails().ReadMailMany(ids, AwaitRead(std::move(onRead)));
}

// The spinner turns from now until the returned callback has its answer.
OnReward MailInBox::AwaitRead(OnRead onRead) {
    mRequest.Begin();
    return {&mMail, [this, onRead = std::move(onRead)](bool success, Reward reward) {
                // The spinner ends first, whatever the answer. onRead then runs before Refresh,
                // because the button that Read passes on belongs to a row that Refresh removes.
                mRequest.End(success);
                if (success) onRead(std::move(reward));
                Refresh();  // also after a lost answer, which may have emptied the list
            }};
}

// Many mails

void MailInBox::OnHelpAll() {
    if (mRequest.IsWaiting() || !CanRead()) return;
    MailIds ids;
    std::vector<std::string> users;
    for (const CMailData& mail : Mails().GetMails()) {
        if (!AsksForHelp(mail)) continue;
        ids.push_back(mail.idx);
        bool isNew = std::ranges::find(users, mail.mail_from_userid) == users.end();
        // One request for each sender and at most 25 in all, though the mails beyond that are read
        // too: 30 mails from 28 senders give 30 ids and 25 users.
        if (isNew && users.size() < kMostAppRequests) users.push_back(mail.mail_from_userid);
    }
    if (ids.empty()) return;
    ReadMany(ids, [users](Reward reward) {
        reward.Book();
        CFacebookManager::GetInstance().SendAppRequest(CStringId::ST_HELPALL, FriendLists::GiftMessage(),
                                                       users);
    });
    Log(CLogManager::SC_MAIL_HELPALL);
}

void MailInBox::OnCollectAll() {
    if (mRequest.IsWaiting() || !CanRead()) return;
    int64_t coins = 0, rubies = 0;
    for (const CMailData& mail : Mails().GetMails()) {
        if (mail.IsCoinType()) coins += mail.rw_count;
        if (mail.IsRubyMail()) rubies += mail.rw_count;
    }
    if (coins < 1 && rubies < 1)
        return CUIManager::GetInstance().OpenMessageBox(UI_CODE_MAIL, {}, CStringId::ST_COLLECT_ALL,
                                                        CStringId::ST_NO_COLLECT_ITEM, CStringId::ST_OK);
    ShowSums(coins, rubies);
    CUIUtil::Show(mConfirmation, true);
    Log(CLogManager::SC_MAIL_COLLECTALL);
}

// Side by side, or alone in the middle.
void MailInBox::ShowSums(int64_t coins, int64_t rubies) {
    constexpr float kAside = 170;
    bool isPair = coins > 0 && rubies > 0;
    const Object* sums = mConfirmation.Get();
    // With both sums the places stand at -170 and 170, with one alone at 0. Setting X each time
    // undoes the shift of an earlier opening.
    if (Object* place = CUIUtil::Show(sums, "item1", coins > 0)) place->SetX(isPair ? -kAside : 0);
    if (Object* place = CUIUtil::Show(sums, "item2", rubies > 0)) place->SetX(isPair ? kAside : 0);
    CUIUtil::SetText(sums, "item1/Text", CNumberUtil::GetNumber(coins));
    CUIUtil::SetText(sums, "item2/Text", Format("Ruby X {0}", rubies));
}

void MailInBox::OnCollectNow() {
    CUIUtil::Show(mConfirmation, false);
    // Checked again, since another reading may have begun while the confirmation was open.
    if (mRequest.IsWaiting() || !CanRead()) return;
    MailIds ids;
    // These are the kinds of mail that OnCollectAll adds up, so the two tests must change
    // together. The list is read anew, as it may have been loaded again since.
    for (const CMailData& mail : Mails().GetMails())
        if (mail.IsCoinType() || mail.IsRubyMail()) ids.push_back(mail.idx);
    if (!ids.empty())
        ReadMany(ids, [](Reward reward) { TakeCoinsFromCentre(std::move(reward), kCollectAllScale); });
}
