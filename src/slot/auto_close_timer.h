#pragma once

#include "slot/game_common_info.h"

// For popups that open over a running game: during endless automatic play they close by themselves, later for
// a player who touches the screen.
class AutoCloseTimer {
  public:
    void Start() { mTime = 0; }
    bool IsDue(float seconds) {  // each frame while the popup is open
        const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
        mTime += seconds;
        return game.autoSpin && mTime >= game.autoCloseTime;
    }

  private:
    float mTime = 0;
};
