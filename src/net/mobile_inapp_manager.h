#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "net/request_result.h"

inline namespace G_UTIL {
class CStringParser;
}  // namespace G_UTIL

// A product of the phone's app store that stands for one of the game's items.
struct CMbItemInfo {
    int itemCode = 0;
    bool doublePay = false;
    std::string androidCode;  // the store's id for it
    std::string iPhoneCode;
    std::string price;  // as the store writes it; empty until it has answered
    bool isEnabled = true;
};

inline namespace INAPPPURCHASE {

// The products that can be bought with money, their prices, and the payment itself.
class CMobileInappManager {
  public:
    // Payload, purchase data and receipt of a payment that the store reports while it isn't the open one.
    using OnLatePayment = Callback<std::string, std::string, std::string>;

    static CMobileInappManager& GetInstance();  // the first call asks the store for the prices

    bool IsReady() const { return mIsItemInfoReady; }
    bool IsError() const { return mItemInfoError; }  // the store has no products
    void ReloadAndroidProduct();

    const CMbItemInfo* GetItemInfoByItemCode(int itemCode, bool doublePay) const;
    const CMbItemInfo* GetItemInfoByItemId(std::string_view androidCode) const;
    const CMbItemInfo* FindSoldItem(std::string_view androidCode) const;  // also at an earlier price
    std::string GetPriceByItemCode(int itemCode) const;

    // The callback gets purchase data and receipt, or false and why not. False: it didn't even start, and the
    // callback has been told.
    bool PurchaseItem(int itemCode, bool doublePay, const std::string& payload, OnRequestResult10 callback);
    void GiveUpPayment() { mPurchaseCallback = {}; }
    void SetLatePaymentCallback(OnLatePayment listener) { mOnLatePayment = std::move(listener); }
    void QueryUnreportedPayments();

  private:
    CMobileInappManager();
    void LoadItemList();
    void OnPayment(const std::string& resultJson);
    void OnProducts(const std::string& resultJson);

    std::vector<CMbItemInfo> mMobileItemList;
    std::string mOpenPayload;
    OnRequestResult10 mPurchaseCallback;
    OnLatePayment mOnLatePayment;
    bool mIsItemInfoReady = false;
    bool mItemInfoError = false;
};

}  // namespace INAPPPURCHASE
