#pragma once

#include <array>

#include "engine/text/text.h"
#include "shell/panel_types.h"
#include "shop/item_sale.h"
#include "shop/shop_loading.h"

// Two large offers that last two days, each to be bought once. A countdown says how long they stay.
class CSuperDealUI : public PanelWith<std::string> {  // the place where it was opened
  public:
    CSuperDealUI();
    void Open(std::string location) override;
    void Close() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    static constexpr int kDeals = 2;
    struct Deal {
        Ref<Object> buy, sold;
    };

    void ShowDeals();
    void RefreshDealTime();
    void OnClickBuy(int deal);
    void BuyItem(int deal);
    void OnBought(const CPurchaseResult& goods);
    void OnClickClose();

    ItemSale mSale;
    ShopLoading mLoading;
    std::array<Deal, kDeals> mDeals;
    Ref<Text> mDealTime;
    float mDealTimeUpdate = 0;
    int mBoughtDeal = 0;
    std::string mLocation;
};
