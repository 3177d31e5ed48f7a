#pragma once

#include "titles/kit/slot_title_game.h"

// What the machines of Nivalo, Tiska and Drimora share. Their results are StickyScreens
// (rules/sticky_rules.h).
class CStickyGame : public CSlotTitleGame {
  protected:
    explicit CStickyGame(const SlotTitleData& title);

    void InitReel() override;
    int FindFirstSuspenseReel() const override;

    bool CaughtCellOn(int reelIndex) const;  // in this free spin

    static constexpr float kPause = 0.2f;  // between the last stop and a win's display
};
