#pragma once

#include <array>

#include "engine/callback.h"
#include "slot/auto_close_timer.h"
#include "titles/kit/slot_title_popup.h"

// The choice of Vossel and Carvello between many free spins and better ones. In endless automatic play it
// takes the longest series by itself; a spectator only looks on.
class CPointsPopup : public CSlotTitlePopup {
  public:
    using Buttons = std::array<const char*, 3>;  // They start the series, from the longest down.
    explicit CPointsPopup(const Buttons& buttons) : mButtons(buttons) {}

    // The callback gets the scale of the chosen series, from 1.
    void OpenFreespin(Callback<int> onChosen);
    void CloseFreespinOnly();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void CloseFreespin(int scale);

    Buttons mButtons;
    Ref<Object> mFreespin;
    bool mOnFreespin = false;
    AutoCloseTimer mChoiceTimer;
    Callback<int> mOnChosen;
};
