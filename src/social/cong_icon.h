#pragma once

#include "shell/panel.h"
#include "shell/user_picture.h"

// Somebody who has congratulated the player: their picture pops up for a moment.
class CCongIcon {
  public:
    CCongIcon(Object* icon, const CPanel& bar);
    void Set(const std::string& userId, bool isGreeting);
    void Update(float seconds);
    bool IsOn() const { return mOn; }

  private:
    const CPanel& mBar;
    Ref<Object> mIcon;
    CUserPicture mPicture;
    float mTimeLeft = 0;
    bool mOn = false;
};
