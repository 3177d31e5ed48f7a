#pragma once

#include "engine/text.h"

// What waits for the player each day: wheel, lottery, dice, time bonus, missions. Shown at the top bar's gift
// button and inside its panel.
int CountDailyBonuses();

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
    struct Badge {
        Ref<Object> object;
        Ref<Text> text;
        int count = -1;
        void Show(int newCount);
    };
    Badge mGift, mAchievement;
    enum class Report { No, Next, Done };
    Report mReport = Report::No;
};
