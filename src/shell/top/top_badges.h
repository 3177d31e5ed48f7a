#pragma once

#include "shell/top/count_badge.h"

// What waits for the player each day. Mails and the starter pack are no part of it.
enum class DailyBonus { Wheel, Lottery, Dice, Time };
inline constexpr DailyBonus kDailyBonuses[] = {DailyBonus::Wheel, DailyBonus::Lottery, DailyBonus::Dice,
                                               DailyBonus::Time};
bool IsBonusKnown(DailyBonus bonus);  // The server has told how it stands today.
bool IsBonusFree(DailyBonus bonus);   // It is known to be there.
int CountFreeBonuses();
int CountMissionRewards();  // with the one for all missions
inline int CountDailyBonuses() {
    return CountFreeBonuses() + CountMissionRewards();
}
int CountStarterMail();

// The red counts at the top bar's buttons.
class TopBadges {
  public:
    void Init(Object* elements);
    void Refresh();  // each second

    // The next count that is complete also tells the main scene whether anything waits, once.
    void ReportBonuses() {
        if (mReport == Report::No) mReport = Report::Next;
    }

  private:
    void ReportOnce(bool isAnythingThere);

    CountBadge mGift, mAchievement;
    enum class Report { No, Next, Done };
    Report mReport = Report::No;
    int mPatience = 3;  // So many counts may be incomplete.
};
