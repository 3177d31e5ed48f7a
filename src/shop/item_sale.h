#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/string_id.h"
#include "engine/component.h"
#include "net/purchase_result.h"
#include "shell/spinner.h"

// How a panel sells, and what it adds to the common steps.
struct SaleStyle {
    UiCode code = 0;                                     // of the spinner and the boxes
    std::string_view title = CStringId::ST_SHOP;         // of the boxes that say what went wrong,
    std::string_view thanksTitle = CStringId::ST_SHOP;   // of the thanks, which nobody gets when it is empty,
    std::string_view hotTimeTitle = CStringId::ST_SHOP;  // and of those with a hot time
    bool alwaysThanks = false;                           // also when the new VIP tier is celebrated
    std::string_view spinnerTitle = CStringId::ST_ORDERING;
    std::string_view refusal = CStringId::ST_PURCHASE3;
    bool tellsVipLater = false;  // the panel calls TellVipChange when it closes
    bool sellsOnce = false;      // so nothing more is sold, however often the item's hot time fails

    // Only to show it: the goods are handed over by then.
    std::function<void(const CPurchaseResult&)> onBought = [](const CPurchaseResult&) {};
    std::function<void()> onDone = [] {};  // after the thanks, and once the hot time runs
};

// The style of the small games, which sell one play at a time.
SaleStyle MakePlaySale(UiCode code, std::string_view title, std::function<void()> onBought);

// Sells items for money on behalf of a panel, which keeps one of these: order and payment behind the spinner,
// the wait for the hot time that comes with some items, the thanks, the news of a higher VIP tier. The goods
// don't depend on it (shell/scene/deliveries.h).
class ItemSale {
  public:
    ItemSale(Component& panel, SaleStyle style)
        : mPanel(panel), mStyle(std::move(style)), mHotTimeSpinner(mStyle.code) {}

    void SetTitle(std::string_view title) { mStyle.title = title; }  // for panels with several faces

    static bool IsPossible();  // no purchase is under way, and the credit isn't being loaded
    void Refuse() const;       // "It is not possible to purchase now."

    // `location` names the place in the server's records. The hot time that the button shows is promised
    // (PaidOrder::hotTimeType). Refused while another purchase is under way.
    bool Buy(const std::string& location, int itemCode, int hotTimeType = 0);
    int GetItemCode() const { return mItemCode; }  // the last one
    // Until the purchase failed, all is done, or the player has been told that the hot time fails.
    bool IsBusy() const { return mIsBusy; }

    void TellVipChange();

  private:
    void OnResult(const CPurchaseResult* result);  // none when it failed
    bool HasVipRisen() const;
    void Thank();
    void StartHotTime(const std::string& number, int failures);
    void OnHotTimeFailed(const std::string& number, int failures);
    Routine RetryHotTime(std::string number, int failures);
    void Finish(const std::string& number);

    Component& mPanel;
    SaleStyle mStyle;
    int mItemCode = -1;
    bool mIsBusy = false;
    std::string mNumber;  // of the last order, once paid. An earlier one's hot time doesn't end mIsBusy.
    int mOldVipLevel = -1;
    bool mHasNewPass = false;
    Spinner mHotTimeSpinner;
};
