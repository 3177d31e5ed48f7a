#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "net/paid_order.h"
#include "net/purchase_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace INAPPPURCHASE {

// Buys one thing at a time for money: the game server takes the order, the phone's store the payment, and the
// game server checks the receipt and delivers. What was paid is delivered later if anything goes wrong in
// between (net/paid_order.h). A delivered order stays stored: who hands the goods over forgets it.
class CInappManager : public SessionData {
  public:
    static constexpr int PR_SUCCESS = 0;
    static constexpr int PR_REQUEST_FAILED = 1;
    static constexpr int PR_NETWORK_ERROR = 2;  // no answer to the order, or refused
    static constexpr int PR_ORDER_FAILED = 3;
    static constexpr int PR_ITEM_NOT_FOUND = 4;
    static constexpr int PR_CANCEL = 5;  // nothing was paid, as far as the store has said
    static constexpr int PR_FP_FAILED = 6;
    static constexpr int PR_FP_NETWORK_ERROR = 7;  // paid; delivered later
    static constexpr int PR_FP_INVALID_ORDER = 8;
    static constexpr int PR_NO_ROOM = 10;  // the phone can't keep the order, so nothing was paid

    // One of the codes, the item, and what it brought: only with PR_SUCCESS, else none.
    using OnPurchaseCallback = Callback<int, int, const CPurchaseResult*>;

    using OnLateDelivery = Callback<std::string, CPurchaseResult>;  // with the order number

    static CInappManager& GetInstance();

    // Whether the shop's catalogue has an item. The shop's service fills it in.
    void SetItemLookup(std::function<bool(int itemCode)> lookup) { mItemLookup = std::move(lookup); }

    // `location` names the screen, for the server's records; the last one is PaidOrder::hotTimeType. Ignored
    // while another purchase is under way.
    void PurchaseItem(const std::string& location, int itemCode, int64_t addValue, bool doubleSale,
                      OnPurchaseCallback callback, int hotTimeType = 0);
    bool IsWating() const { return mWait; }

    // For builds that sell through another store: its answer to the payment that is open.
    void OnOtherStoreResult(bool isSucceeded, const std::string& receipt);
    void OnSignedRequestResult(bool isSucceeded, const std::string& signedRequest);

    const std::string& GetLastOrderNumber() const { return mOrder.number; }

    // When the main scene stands. From then on the listener gets the orders that no screen waits for.
    void FinishPaidOrders(OnLateDelivery listener);
    void Clear() override;

  private:
    CInappManager();
    void OnOrdered(const ServerAnswer& answer);
    void Pay();
    void OnPaid(bool isSucceeded, const std::string& purchaseData, const std::string& receipt);
    void OnPaidElsewhere(const char* market, bool isSucceeded, const std::string& receipt);
    void OnPaidLate(const std::string& number, const std::string& purchaseData, const std::string& receipt);
    void GiveUpPayment(const std::string& number);
    void Fulfil();
    void OnFulfilled(const ServerAnswer& answer);
    std::optional<CPurchaseResult> Settle(PaidOrder order, const ServerAnswer& answer);
    void DeliverPaidOrders();
    void FinishNextOrder();
    void Report(int resultCode, const CPurchaseResult* result = nullptr);

    std::function<bool(int)> mItemLookup;
    OnPurchaseCallback mCallback;
    OnLateDelivery mOnLateDelivery;
    PaidOrder mOrder;
    bool mWait = false;
    // Held between the tries too: a balance loaded there would hold the goods that the repeat then adds.
    std::optional<Ledger::Entry> mFulfilling;
    bool mPaying = false;
    bool mDouble = false;
    std::vector<PaidOrder> mLeft;    // of earlier times, still to be delivered
    std::set<std::string> mRefused;  // in this session
    CallSlot<> mOrderCall, mFulfilCall, mLeftCall;
};

}  // namespace INAPPPURCHASE
