#pragma once

#include "engine/callback.h"
#include "engine/text/text.h"
#include "gamedata/shop_item_info.h"
#include "shell/top/hot_time_badge.h"

// One coin pack of the shop: its coins and rubies, today's bonus with what it would bring without, the hot
// time that comes with it, and the store's price on the button that buys it.
class CShopItem : public Component {
  public:
    CShopItem(int itemCode, Callback<CShopItem&> onBuy) : mItemCode(itemCode), mOnBuy(std::move(onBuy)) {}

    int GetTargetItemCode() const { return mItemCode; }
    int GetHotTimeType() const { return mHotTimeType; }  // that it promises, as PaidOrder::hotTimeType
    void Refresh();  // from the catalogue; hides the row of a pack that isn't there
    void ShowCoinGet() const;

  protected:
    void OnWake() override;

  private:
    // An amount, and beside it the struck-through one without today's bonus.
    struct Amount {
        Ref<Text> plain, raised, before;
        Ref<Object> line;
        void Show(int64_t now, int64_t without, bool isRaised) const;
    };
    Amount FindAmount(const char* plain, const char* raised, const char* before) const;
    void ShowSale(int percent);  // 0 hides the badge
    void ShowPrice(const CShopItemInfo& item);

    int mItemCode;
    int mHotTimeType = 0;
    Callback<CShopItem&> mOnBuy;
    Amount mCoins, mRubies;
    Ref<Object> mRubyItem, mSale, mBuyButton;
    Ref<Text> mPrice;
    HotTimeBadge mHotTime;
};
