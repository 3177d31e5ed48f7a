#pragma once

#include "titles/kit/win_count.h"

class CTitleCelebration;

// What a count-up (titles/kit/win_counter.h) needs of the machine that it runs for. Each one ends with
// the last one.
class WinCountHost {
  public:
    virtual CTitleCelebration& Celebration() = 0;
    virtual WinCount PlanWin(int64_t win, bool inSeries) const = 0;  // how it counts up
    virtual WinCount PlanTotal(int64_t total) const = 0;
    virtual bool IsHotTimeResult() const = 0;
    virtual void OnBigWinStart(WinStage stage, WinStage finalStage) = 0;
    virtual void OnWinCreditShowEnd(WinStage finalStage, int64_t win) = 0;

  protected:
    ~WinCountHost() = default;
};

// And of the panel that shows it.
class WinCountPanel {
  public:
    virtual void SetBalanceCreditText(int64_t credit) = 0;
    virtual void SetWinCreditText(int64_t credit) = 0;
    virtual void SetBonusCreditText(int64_t /*win*/, int64_t /*total*/) {}  // of a feature

  protected:
    ~WinCountPanel() = default;
};
