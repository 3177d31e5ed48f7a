#pragma once

#include "titles/kit/slot_title_betting.h"

// Drimora's betting panel. Its three jackpots are fixed multiples of the total bet, so it asks for no pools.
class CDrimoraBetting : public CSlotTitleBetting {
  protected:
    void ShowTotalBet() override;
};
