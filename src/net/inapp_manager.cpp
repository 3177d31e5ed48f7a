/*
 * Takes a purchase through three steps: OnOrdered gets the order number from the server, Pay
 * stores the order and opens the payment, and OnPaid stores the receipt and starts Fulfil. A
 * second path, DeliverPaidOrders, works through stored paid orders one after another, for payments
 * that no screen waits for. Both paths judge the server's answer in Settle, which updates the
 * stored order. Report closes a purchase and lowers mWait; until then, or until Clear,
 * PurchaseItem ignores further calls.
 */
#include "net/inapp_manager.h"

#include "base/byte_util.h"
#include "base/log.h"
#include "base/string_id.h"
#include "net/account_info.h"
#include "net/mobile_inapp_manager.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kOrder{.path = CURLInfo::URL_SHOP_ORDER, .seesFailures = true};
constexpr CallSpec kFulfil{
    .path = CURLInfo::URL_SHOP_FULFILLMENT, .seesFailures = true, .carriesValue = true};

constexpr int64_t kLoadingPurchase = 16;  // the purchase's own loading spinner
constexpr float kFulfilPause = 1;
constexpr float kPaymentPatience = 30;  // of time in front of the game

CallInfo MakeFulfilment(const PaidOrder& order) {
    if (order.market == PaidOrder::MARKET_SIGNED) return {{"sr", order.receipt}, {"pt", order.market}};
    CallInfo info{{"ri", order.number}, {"pt", order.market}, {"pv", 2}};
    // Payments that come through OnPaidElsewhere have no purchase data, so the field is left out
    // for them.
    if (!order.purchaseData.empty()) info.Add("od", CByteUtil::ToUrlSafe(order.purchaseData));
    return info.Add("rc", CByteUtil::ToUrlSafe(CByteUtil::ToBase64(order.receipt)));
}

// For a payment whose order the phone doesn't know, as after a new installation. Only the server knows who
// ordered.
PaidOrder MakeOrderAnew(const std::string& number, const std::string& purchaseData) {
    const std::string product = CJSONMng2::Create(purchaseData).GetString("productId");
    const CMbItemInfo* item = CMobileInappManager::GetInstance().FindSoldItem(product);
    // An unknown product gives item 0. The order can still be fulfilled, since MakeFulfilment
    // doesn't send the item.
    return {.number = number, .itemCode = item ? item->itemCode : 0, .gameKey = PaidOrder::ANY_ACCOUNT};
}

void After(float seconds, std::function<void()> action) {
    // The action belongs to the session in which it was planned. If another one runs when the
    // delay is over, it is dropped, so a repeat can't reach into the next sign-in.
    auto callback = Callback<>::Process([action = std::move(action), session = SessionScope::Current()] {
        if (session == SessionScope::Current()) action();
    });
    ShellHooks::Get().AddDelayedActon(CDelayedAction::Create().Set(0, seconds, std::move(callback)));
}

}  // namespace

CInappManager& CInappManager::GetInstance() {
    static CInappManager instance;
    return instance;
}

CInappManager::CInappManager() {
    using Listener = CMobileInappManager::OnLatePayment;
    // The store may report a payment while no purchase is open, so the listener is set once, when
    // the singleton is made.
    CMobileInappManager::GetInstance().SetLatePaymentCallback(
        Listener::Process([this](const std::string& number, const std::string& purchaseData,
                                 const std::string& receipt) { OnPaidLate(number, purchaseData, receipt); }));
}

void CInappManager::PurchaseItem(const std::string& location, int itemCode, int64_t addValue, bool doubleSale,
                                 OnPurchaseCallback callback, int hotTimeType) {
    if (mWait) return;
    mWait = true;
    mCallback = std::move(callback);
    mDouble = doubleSale;
    const CAccountInfo& account = CAccountInfo::GetInstance();
    // A fresh order, so that no receipt, market or number of the previous purchase is left in it.
    // OnOrdered adds the number.
    mOrder = {.itemCode = itemCode, .gameKey = account.gameKey, .hotTimeType = hotTimeType};

    CallInfo info{{"pd", itemCode}, {"li", CByteUtil::ToUrlSafe(account.li)}};
    if (!location.empty()) info.Add("lc", location);
    info.Add("pf", 1);
    if (addValue > 0) info.Add("av", addValue);
    mOrderCall.Call(kOrder, info, {}, [this](ServerAnswer& answer) {
        OnOrdered(answer);
        return true;
    });
}

void CInappManager::OnOrdered(const ServerAnswer& answer) {
    // Without a Report mWait stays set, so nothing new can be bought before Clear.
    if (answer.state == ServerAnswer::SessionOver) return;  // the scene's own message ends the game
    if (!answer.IsSucceeded()) return Report(PR_NETWORK_ERROR);
    mOrder.number = answer.json.GetString("ri");
    // The server's item replaces the one asked for, and both the payment and the report go by it.
    // -1 marks a missing one.
    mOrder.itemCode = answer.json.GetInt("pd", -1);
    if (mOrder.number.empty() || mOrder.itemCode == -1) return Report(PR_ORDER_FAILED);
    // While no lookup is set, no item counts as known and no payment opens.
    if (!mItemLookup || !mItemLookup(mOrder.itemCode)) return Report(PR_ITEM_NOT_FOUND);
    Pay();
}

void CInappManager::Pay() {
    // Stored before the payment opens, so that OnPaidLate can still find the order when the store
    // answers after the screen has given up.
    if (!PaidOrders::Keep(mOrder)) {
        PaidOrders::Forget(mOrder.number);
        return Report(PR_NO_ROOM);
    }
    ShellHooks::Get().ChangeLoadingTitle(kLoadingPurchase, CStringId::ST_PAYMENT);
    // Raised before the store is called: if its answer came within that call, raising the flag
    // afterwards would leave it set with no payment open.
    mPaying = true;
    // The number ties the timer to this order. If it runs out during a later purchase,
    // GiveUpPayment sees another number and does nothing.
    After(kPaymentPatience, [this, number = mOrder.number] { GiveUpPayment(number); });
    auto onPaid = [this](bool isSucceeded, const std::string& purchaseData, const std::string& receipt) {
        OnPaid(isSucceeded, purchaseData, receipt);
    };
    CMobileInappManager::GetInstance().PurchaseItem(mOrder.itemCode, mDouble, mOrder.number,
                                                    OnRequestResult10::Process(onPaid));
}

void CInappManager::OnPaid(bool isSucceeded, const std::string& purchaseData, const std::string& receipt) {
    mPaying = false;
    // Success without a receipt counts as cancelled too, as there is nothing to send for
    // fulfilment.
    if (!isSucceeded || receipt.empty()) return Report(PR_CANCEL);  // The store may take it later.
    mOrder.purchaseData = purchaseData;
    mOrder.receipt = receipt;
    // Stored again, now with the receipt, before anything is sent, so that the order can still be
    // delivered if this session ends during fulfilment.
    PaidOrders::Keep(mOrder);
    ShellHooks::Get().ChangeLoadingTitle(kLoadingPurchase, CStringId::ST_COMPLETING);
    mFulfilling.emplace(Ledger::Entry::HELD);
    Fulfil();
}

void CInappManager::OnOtherStoreResult(bool isSucceeded, const std::string& receipt) {
    OnPaidElsewhere(PaidOrder::MARKET_OTHER_PHONE, isSucceeded, receipt);
}

void CInappManager::OnSignedRequestResult(bool isSucceeded, const std::string& signedRequest) {
    OnPaidElsewhere(PaidOrder::MARKET_SIGNED, isSucceeded, signedRequest);
}

void CInappManager::OnPaidElsewhere(const char* market, bool isSucceeded, const std::string& receipt) {
    // Only an open payment can take the answer. After a result or after GiveUpPayment it is
    // ignored.
    if (!mPaying) return;
    CMobileInappManager::GetInstance().GiveUpPayment();
    // Must precede OnPaid, which stores the order and sends it: MakeFulfilment picks the fields by
    // market.
    mOrder.market = market;
    OnPaid(isSucceeded, "", receipt);
}

// The screen goes on; should the store answer after all, the order is still known.
void CInappManager::GiveUpPayment(const std::string& number) {
    if (!mPaying || mOrder.number != number) return;
    CMobileInappManager::GetInstance().GiveUpPayment();
    Report(PR_CANCEL);
}

void CInappManager::OnPaidLate(const std::string& number, const std::string& purchaseData,
                               const std::string& receipt) {
    if (number.empty()) return LogWarn("payment without an order");
    PaidOrder order = PaidOrders::Find(number);
    // An empty number in what Find returns means that the order isn't stored.
    if (order.number.empty()) order = MakeOrderAnew(number, purchaseData);
    order.purchaseData = purchaseData;
    order.receipt = receipt;
    PaidOrders::Keep(order);
    // Without a valid session or a listener this does nothing yet, and the stored order waits for
    // a later round.
    DeliverPaidOrders();
}

void CInappManager::Fulfil() {
    mFulfilCall.Call(kFulfil, MakeFulfilment(mOrder), {}, [this](ServerAnswer& answer) {
        OnFulfilled(answer);
        return true;
    });
}

void CInappManager::OnFulfilled(const ServerAnswer& answer) {
    // Without an answer it is open whether the server has delivered, so the same order is sent
    // again after a second, as often as needed. The purchase stays open meanwhile.
    if (!answer.HasArrived() || answer.text.empty()) return After(kFulfilPause, [this] { Fulfil(); });
    const auto result = Settle(mOrder, answer);
    // The result is a local, so the callback must copy what it wants to keep.
    if (result) return Report(PR_SUCCESS, &*result);
    // The screen gets its report now and the repeat moves to the background. By the time the pause
    // is over mWait is down, so FinishNextOrder no longer skips this order as in work.
    if (answer.IsUnknown()) After(kFulfilPause, [this] { DeliverPaidOrders(); });
    Report(answer.state == ServerAnswer::Refused ? PR_FP_INVALID_ORDER : PR_FP_NETWORK_ERROR);
}

// None when the server refuses or answers with something else. It may have been out of order itself, so the
// order is kept for the next sessions.
std::optional<CPurchaseResult> CInappManager::Settle(PaidOrder order, const ServerAnswer& answer) {
    auto result = answer.Map<CPurchaseResult>();
    if (result) {
        result->rc = answer.json.GetAmount("rc");
        result->lp = answer.json.GetAmount("lp");
        // An order made for ANY_ACCOUNT now belongs to the account that was served.
        order.gameKey = CAccountInfo::GetInstance().gameKey;
        // Keeps FinishNextOrder from sending the order again while it stays stored.
        order.isFulfilled = true;
        order.sessionsTried = 0;
        PaidOrders::Keep(order);
    } else if (answer.IsSucceeded() || answer.state == ServerAnswer::Refused) {
        // A success that can't be read may have carried goods, so the balances are no longer
        // certain.
        if (answer.IsSucceeded()) Ledger::Doubt();
        // Holds the order back from further rounds until Clear, so one refusal ends the tries of
        // this session.
        mRefused.insert(order.number);
        // Counts refusals by session: refused in three sessions, the order stands at 3. With an
        // unknown owner it isn't counted, since this account may not be the one that ordered.
        if (order.gameKey != PaidOrder::ANY_ACCOUNT) ++order.sessionsTried;
        PaidOrders::Keep(order);
    }
    return result;
}

void CInappManager::Report(int resultCode, const CPurchaseResult* result) {
    // All state is released before the callback runs, so the callback may start the next purchase.
    mWait = mPaying = false;
    mFulfilling.reset();
    mCallback.Fire(resultCode, mOrder.itemCode, result);
}

void CInappManager::FinishPaidOrders(OnLateDelivery listener) {
    // Set before the query, since payments that the store then reports are delivered through this
    // listener.
    mOnLateDelivery = std::move(listener);
    CMobileInappManager::GetInstance().QueryUnreportedPayments();
    DeliverPaidOrders();
}

void CInappManager::DeliverPaidOrders() {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    if (!account.IsSessionValid() || !mOnLateDelivery) return;
    // The list is built anew each time, so this may be called at any moment. A call already under
    // way finishes first and then goes on with the new list.
    mLeft = PaidOrders::FindPaid(account.gameKey);
    FinishNextOrder();
}

void CInappManager::FinishNextOrder() {
    if (mLeft.empty() || mLeftCall.IsWait()) return;
    // Looked up afresh, as the order may have been delivered or forgotten since the list was
    // built.
    const PaidOrder order = PaidOrders::Find(mLeft.back().number);
    mLeft.pop_back();
    // The order of the open purchase is left to Fulfil, so that it isn't sent on both paths.
    const bool isInWork = (mWait && order.number == mOrder.number) || mRefused.count(order.number) > 0;
    if (isInWork || order.number.empty() || order.isFulfilled || order.rubies > 0) return FinishNextOrder();
    mLeftCall.Call(kFulfil, MakeFulfilment(order), {}, [this, order](ServerAnswer& answer) {
        if (auto result = Settle(order, answer)) mOnLateDelivery(order.number, *result);
        // The order comes back with the list that is rebuilt after the pause, so the others
        // needn't wait for it.
        if (!answer.HasArrived() || answer.IsUnknown()) After(kFulfilPause, [this] { DeliverPaidOrders(); });
        FinishNextOrder();
        return true;
    });
}

// Stored orders stay, and so does the item lookup. Emptying mRefused gives refused orders another
// try in the next session.
void CInappManager::Clear() {
    mWait = mPaying = false;
    mFulfilling.reset();
    mCallback = {};
    mOnLateDelivery = {};
    mLeft.clear();
    mRefused.clear();
    CMobileInappManager::GetInstance().GiveUpPayment();
}
