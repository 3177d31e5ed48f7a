#pragma once

#include "shell/panel.h"
#include "shop/item_sale.h"

// Sells the gold vault to players who have the normal one.
class CVaultUpgradePopup : public PanelWith<> {
  public:
    CVaultUpgradePopup();
    void Open() override;

  protected:
    void OnWake() override;

  private:
    void OnClickUpgrade();
    void OnBought();

    ItemSale mSale;
};
