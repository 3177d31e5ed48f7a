#pragma once

#include "shop/prize_wheel.h"

// The VIP lobby's wheel, whose second ring multiplies the prize. Its spins cost rubies.
class CVipWheelUI : public CPrizeWheel {
  public:
    CVipWheelUI();
    void Close() override;

  protected:
    void OnClickBuy(Series series) override;

  private:
    void PurchaseVipWheel(Series series);
    void OnNoRoom();  // for the order on the phone
    void RequestSpendRuby(Series series);

    std::string mRubyOrder;  // the number of the last one
};
