#pragma once

#include <array>

#include "engine/routine.h"
#include "titles/kit/jackpotgrid/jackpot_grid_popup.h"

// Hulvane's popups. The jackpot that a spin won is found by the player: behind twelve lanterns stand the four
// jackpots, and the one that he finds three times is his. Whichever he opens, the next one in a given order
// comes out.
class CHulvanePopup : public CJackpotGridPopup {
  public:
    CHulvanePopup()
        : CJackpotGridPopup({.share = ShareToggle::Reset,
                             .sounds = JackpotSounds::Claim,
                             .panel = "jackpot",
                             .credit = "text"}) {}
    void OpenJackpotSelect(int jackpotMode, Callback<> onDone);
    void OpenJackpot(int jackpotMode, int64_t credit, OnRequestResult5 onClosed);

  protected:
    void OnWake() override;

  private:
    struct CJackSelItem {
        Ref<Object> button, start, startText, selected;
        int jackpotMode = 0;  // found there, 0 while it is closed
    };

    void OnSelectJackpot(CJackSelItem& item);
    Routine Reveal(CJackSelItem& item);
    Routine ShowFinal(int jackpotMode);

    std::array<CJackSelItem, 12> mItems;
    Ref<Object> mJackpotSelect;
    std::vector<int> mJackpotBox;  // what is still to be found; the next one stands last
    bool mAwaitsPick = false;
    Callback<> mOnSelectDone;
};
