#pragma once

#include "titles/kesmo/rules.h"
#include "titles/slot_title.h"

// Pumbrix is dealt in the same way.
class KesmoTitle : public SlotTitle {
  public:
    using SlotTitle::SlotTitle;

    // Five wilds, then six, seven, eight, nine and more points of sevens, or of sweets.
    std::vector<int> PoolStarts() const override { return {1000, 10, 20, 75, 400}; }

  private:
    void Judge(DealtScreen& screen) const override {
        CKesmoResult result{screen};
        AddWins(result, screen);
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = Tables().CountFreeGames(screen.symbols);
    }
};
