#pragma once

#include "gamedata/mail_data.h"
#include "shell/panel.h"
#include "shell/top/hot_time_badge.h"
#include "shell/user_picture.h"

// A row of the inbox: a mail, or the offer of the starter or the value pack.
class CInBoxItem {
  public:
    using OnCollect = std::function<void(const CInBoxItem&)>;
    CInBoxItem(Object* row, const CPanel& panel, const OnCollect& collect,
               const std::function<void()>& refuse);

    void SetMail(const CMailData& mail);
    void SetOffer(int packageType);  // 0 starter pack, 1 value pack
    void Update(float seconds);

    const CMailData& GetMail() const { return mMail; }
    const Object* GetButton() const { return mCollect.Get(); }

  private:
    bool IsOffer() const { return mPackage >= 0; }
    void ShowParts();
    void ShowSender();
    void ShowHotTime();
    void ShowTimeLeft();
    void OpenOffer() const;
    void CloseOffer() const;

    const CPanel& mPanel;
    Ref<Object> mRow, mCollect;
    Ref<Text> mTime;
    HotTimeBadge mHotTime;
    CUserPicture mPicture;
    CMailData mMail;
    int mPackage = -1;
    bool mNeedHotTimeInfo = false;
    float mMailTimeCheck = 0;
};
