#pragma once

#include "titles/kit/slot_title_betting.h"

class CElvindraGame;

// Elvindra's panel has a switch for the extra bet: one button while it is on, another one while it is off.
class CElvindraBetting : public CSlotTitleBetting {
  public:
    void SetGameInstance(CElvindraGame* machine);

  protected:
    void OnStart() override;

  private:
    void SwitchExtraBet(bool isEnabled);

    Ref<CElvindraGame> mMachine;
    Ref<Button> mExtraOn, mExtraOff;
};
