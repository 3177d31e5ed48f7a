/*
 * Declares a mailbox page that borrows its panel and its PanelRequest by reference, so both have
 * to outlive it. Init is given the page, a confirmation object and the template for the rows,
 * which are kept in a RowList.
 */
#pragma once

#include "net/reward.h"
#include "shell/repeat_pause.h"
#include "social/in_box_item.h"
#include "social/panel_request.h"
#include "social/row_list.h"

// The mailbox's first page: mails with something to collect, and calls for help from friends.
class MailInBox {
  public:
    MailInBox(const CPanel& mail, PanelRequest& request) : mMail(mail), mRequest(request) {}
    void Init(Object* page, Object* confirmation, TemplateRef row);

    void Refresh();
    void Update(float seconds);

  private:
    using MailIds = std::vector<int64_t>;
    using OnRead = std::function<void(Reward)>;

    bool NeedsLoad() const;
    CInBoxItem& AddRow();
    void AddOffer();
    void ShowList(bool hasMails);
    bool CanRead() const;

    void OnCollect(const CInBoxItem& item);
    void Read(const CInBoxItem& item);
    void ReadRubies(const CMailData& mail);
    void ReadMany(const MailIds& ids, OnRead onRead);
    OnReward AwaitRead(OnRead onRead);
    void HelpBack(const CMailData& mail);
    void OnHelpAll();

    void OnCollectAll();
    void ShowSums(int64_t coins, int64_t rubies);
    void OnCollectNow();

    // CMailUI passes itself here and its own mRequest below. It declares that request before its
    // pages, so the request is built first and destroyed last.
    const CPanel& mMail;
    PanelRequest& mRequest;
    Ref<Object> mPage, mConfirmation;
    RowList<CInBoxItem> mItems;
    bool mNeedInBoxUpdating = false;
    RepeatPause mRepeat;
};
