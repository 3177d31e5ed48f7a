#pragma once

#include "rules/points_rules.h"
#include "titles/slot_title.h"

// Vossel and Carvello differ only in their tables and their pools.
class PointsTitle : public SlotTitle {
  public:
    // The pools are those of nine points, then of five, six, seven and eight.
    explicit PointsTitle(std::vector<int> poolStarts)
        : SlotTitle(kPointsTables), mPoolStarts(std::move(poolStarts)) {}

    std::vector<int> PoolStarts() const override { return mPoolStarts; }

  private:
    bool ChoosesSeries() const override { return true; }

    void Judge(DealtScreen& screen) const override {
        PointsScreen result;
        result.symbols = screen.symbols;
        AddWins(result, screen);
        screen.jackpot = result.jackpotMode;
        screen.freeGameCount = result.freeGameCount;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteClassicScreen(screen, kClassicFirstSymbol, {}, values);
    }

    std::vector<int> mPoolStarts;
};
