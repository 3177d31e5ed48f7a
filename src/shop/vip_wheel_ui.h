#pragma once

#include <optional>
#include "shop/prize_wheel.h"

// The VIP lobby's wheel, whose second ring multiplies the prize. Its spins cost rubies.
class CVipWheelUI : public CPrizeWheel {
  public:
    CVipWheelUI();

  protected:
    void OnClickBuy(Series series) override;

  private:
    void PurchaseVipWheel(Series series);
    void RequestSpendRuby(Series series);
    void OnSpendResult(Series series, const std::optional<std::string>& orderNumber);  // none after a failure

    // By series: the serial of a payment that was given up. The server may have taken its rubies.
    std::array<std::optional<int64_t>, kSeriesCount> mOpenSerials;
};
