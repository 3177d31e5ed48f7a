#pragma once

#include "titles/kit/slot_title.h"

enum WinStage { NO_BIG_WIN = -1, BIG_WIN, SUPER_WIN, MEGA_WIN };

// Whole multiples of the total bet; 0 without a bet.
int64_t WinRatio(int64_t win, int64_t totalBet);
WinStage FindWinStage(int64_t win, int64_t totalBet);  // from 10, 100 and 500 times the total bet

// How one win counts up: in one go, or for a big win through its stages, each at a speed of its own.
class WinCount {
  public:
    WinCount() = default;
    WinCount(int64_t win, int64_t totalBet, const CountStyle& style)
        : WinCount(win, totalBet, FindWinStage(win, totalBet), style) {}
    WinCount(int64_t win, int64_t bet, WinStage finalStage, const CountStyle& style);
    static WinCount OfSeriesWin(int64_t win, int64_t totalBet, const CountStyle& style);
    static WinCount OfTotal(int64_t total, int64_t totalBet, const CountStyle& style);
    static WinCount Lasting(int64_t win, float seconds);  // in one go

    WinStage FinalStage() const { return mFinalStage; }
    float Seconds() const { return mSeconds; }
    WinStage StageAt(float time) const;
    int64_t ValueAt(float time) const;

  private:
    static WinCount InOneGo(int64_t win, int64_t totalBet, std::span<const CountStyle::Step> steps);

    int64_t mWin = 0;
    WinStage mFinalStage = NO_BIG_WIN;
    std::array<float, 3> mStages{};
    float mSeconds = 0;
};
