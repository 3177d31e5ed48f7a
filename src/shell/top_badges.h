#pragma once

#include "shell/count_badge.h"

// What waits for the player each day: wheel, lottery, dice, time bonus, missions. Mails and the starter pack
// are no part of it.
int CountDailyBonuses();
int CountStarterMail();

// The red counts at the top bar's buttons.
class TopBadges {
  public:
    void Init(Object* elements);
    void Refresh();  // each second

    // The next count also tells the main scene whether anything waits, once.
    void ReportBonuses() {
        if (mReport == Report::No) mReport = Report::Next;
    }

  private:
    CountBadge mGift, mAchievement;
    enum class Report { No, Next, Done };
    Report mReport = Report::No;
};
