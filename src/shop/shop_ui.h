#pragma once

#include <vector>

#include "shell/panel_types.h"
#include "shell/repeat_pause.h"
#include "shop/item_sale.h"
#include "shop/shop_loading.h"
#include "shop/shop_time_bonus.h"

class CShopItem;

// The coin shop: six coin packs for money, and the time bonus for nothing. It opens from the top bar, when a
// spin finds too little credit, and when a hot time is over.
class CShopUI : public ShopPanel {
  public:
    CShopUI();
    void Open(std::string location) override;
    void Close() override;
    void RefreshItemInfo() override;  // the packs, once the catalogue is there

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void OnLoaded();
    void LoadHotTimes();
    void LoadTodayList();
    void OnClickBuy(CShopItem& item);
    void OnClickClose();

    ItemSale mSale;
    ShopLoading mLoading;
    ShopTimeBonus mTimeBonus;
    std::vector<CShopItem*> mCoinItems;  // top to bottom
    CShopItem* mLastBuyItem = nullptr;
    std::string mLocation;
    RepeatPause mRepeat;
};
