#pragma once

#include <array>

#include "titles/kit/slot_title_betting.h"

// Carvello's panel. Bet, win and balance stand twice, on the cabinet and on the bar; it also shows how much
// the wins of a series count, and lets the meter of a won jackpot shine.
class CCarvelloBetting : public CSlotTitleBetting {
  public:
    void SetBalanceCreditText(int64_t credit) override;
    void SetWinCreditText(int64_t credit) override;
    void SetSpinMode(bool isFreespin) override;
    // A scale below 1 shows nothing.
    void SetFreespinScale(int scale);

    void PlayJackpotAni(int mode);
    void StopJackpotAni();

  protected:
    void OnWake() override;
    void ShowTotalBet() override;

  private:
    static constexpr int kFewestPoints = 5;

    Ref<Text> mTotalBetDigits, mWin2, mBalance2, mScale;
    std::array<Ref<Object>, 5> mJackpotAnis;  // There is one for each meter, from the fewest points up.
};
