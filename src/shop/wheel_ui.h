#pragma once

#include "shop/item_sale.h"
#include "shop/prize_wheel.h"

// The golden wheel: a free spin each day, and spins for money.
class CWheelUI : public CPrizeWheel {
  public:
    CWheelUI();
    void Close() override;

  protected:
    bool HasFreeSpin() const override;
    void OnFreeSpinUsed() override;
    void OnClickBuy(Series series) override;
    bool IsBuying() const override { return mSale.IsBusy(); }
    std::string GetTimeText() const override;  // until the next free spin

  private:
    ItemSale mSale;
    Series mBoughtSeries = ONE;
};
