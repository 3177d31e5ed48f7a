#pragma once

#include "gamedata/bigwin_list.h"
#include "shell/panel.h"
#include "shell/user_picture.h"

// News of another player in the feed's bar: a big win, the leading player, or the richest. It stays for a few
// seconds and can be congratulated.
class CCongBanner {
  public:
    using OnCongratulate = std::function<void(const CBigwinLog& row, const Object* button)>;
    CCongBanner(Object* banner, const CPanel& bar, OnCongratulate congratulate);
    void Set(const CBigwinLog& row);
    void Reposition();
    void Update(float seconds);
    bool IsOn() const { return mOn; }
    void Hide();

  private:
    void ShowGame(int gameCode);

    const CPanel& mBar;
    Ref<Object> mBanner;
    CUserPicture mPicture;
    CBigwinLog mInfo;
    float mPassedTime = 0;
    bool mOn = false;
};
