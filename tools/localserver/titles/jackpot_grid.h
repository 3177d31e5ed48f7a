#pragma once

#include "rules/jackpot_grid_rules.h"
#include "titles/slot_title.h"

// Wendrix, Tobrun and Yelbrin: the same rules, each with tables of its own.
class JackpotGridTitle : public SlotTitle {
  public:
    JackpotGridTitle() : SlotTitle(kGridTables) {}

    // Nine jackpot symbols, then five, six, seven and eight.
    std::vector<int> PoolStarts() const override { return {1000, 5, 15, 50, 250}; }

  private:
    void Judge(DealtScreen& screen) const override {
        CWendrixResult result;
        result.symbols = screen.symbols;
        AddWins(result, screen);
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = Tables().CountFreeGames(screen.symbols);
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        CWendrixResult result{{screen}};
        result.jackpotMode = screen.jackpot;
        WriteResult(result, values);
    }
};
