#pragma once

#include "shell/panel_types.h"
#include "shell/top/hot_time_badge.h"
#include "shop/item_sale.h"

// The offer that a player gets once: the starter pack, or later the value pack. Bought or closed, it goes.
class CUIStarterPack : public StarterPackPanel {
  public:
    CUIStarterPack();
    void Open(int packageType) override;
    int GetPackageType() const override { return mPackageType; }

  protected:
    void OnWake() override;
    void OnDestroy() override;

  private:
    Routine LoadCatalogue();
    Routine ShowHotTime();
    const CShopHotTimeInfo* FindHotTime() const;
    void OnClickBuy();
    void OnClickClose();

    ItemSale mSale;
    HotTimeBadge mHotTime;
    int mPackageType = 0;
    int mHotTimeType = 0;  // that the badge promises, as PaidOrder::hotTimeType
};
