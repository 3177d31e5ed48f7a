#pragma once

#include "shop/prize_wheel.h"

// The VIP lobby's wheel, whose second ring multiplies the prize. Its spins cost rubies.
class CVipWheelUI : public CPrizeWheel {
  public:
    CVipWheelUI();

  protected:
    void OnClickBuy(Series series) override;
    void RequestBoughtSpins(OnRequestResult1 callback) override;

  private:
    void PurchaseVipWheel(Series series);
    void RequestSpendRuby(Series series);

    int mItemCode = -1;
};
