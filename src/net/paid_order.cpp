/*
 * Keeps the open orders as one JSON text under a single preferences key. Every operation reads the
 * whole list, and a change writes all of it back, so no copy in memory can differ from what is
 * stored. Orders stand from oldest to newest, because Keep appends, and the limit on unpaid ones
 * relies on that.
 */
#include "net/paid_order.h"

#include <algorithm>

#include "base/json.h"
#include "engine/preferences.h"

namespace {

constexpr const char* kOrders = "paidorders";

struct OrderList {
    std::vector<PaidOrder> orders;
    static const RecordType kRecord;
};

std::vector<PaidOrder> Load() {
    const std::string stored = Preferences::Get().GetText(kOrders);
    if (stored.empty()) return {};
    // Text that can't be read gives an empty list, the same as no text.
    return CreateFromJson<OrderList>(stored).value_or(OrderList()).orders;
}

bool Save(const std::vector<PaidOrder>& orders) {
    // An empty list is stored as no entry at all, which Load reads as empty again.
    if (orders.empty()) {
        Preferences::Get().Delete(kOrders);
        return true;
    }
    return Preferences::Get().SetText(kOrders, ToJson(OrderList{orders}).Dump());
}

// The store may take a payment long after it has declined it. Of such orders the newest stay.
void DropOldestUnpaid(std::vector<PaidOrder>& orders) {
    constexpr int kMostUnpaid = 20;
    auto isUnpaid = [](const PaidOrder& order) { return !order.IsPaid(); };
    // Keep adds one order at a time, so removing one is enough: with 21 unpaid orders the first
    // goes and 20 stay. Paid orders are neither counted nor removed. The count also makes sure
    // that the search finds one, as erase mustn't get the end.
    if (std::ranges::count_if(orders, isUnpaid) > kMostUnpaid)
        orders.erase(std::ranges::find_if(orders, isUnpaid));
}

std::vector<PaidOrder> LoadAllBut(const std::string& number) {
    std::vector<PaidOrder> orders = Load();
    std::erase_if(orders, [&](const PaidOrder& order) { return order.number == number; });
    return orders;
}

}  // namespace

// These names tie the members to the stored JSON, so a renamed one no longer matches the orders
// already on a phone.
const RecordType PaidOrder::kRecord{"PaidOrder",
                                    {{"number", &PaidOrder::number},
                                     {"itemCode", &PaidOrder::itemCode},
                                     {"gameKey", &PaidOrder::gameKey},
                                     {"purchaseData", &PaidOrder::purchaseData},
                                     {"receipt", &PaidOrder::receipt},
                                     {"market", &PaidOrder::market},
                                     {"isFulfilled", &PaidOrder::isFulfilled},
                                     {"rubies", &PaidOrder::rubies},
                                     {"hotTimeType", &PaidOrder::hotTimeType},
                                     {"serial", &PaidOrder::serial},
                                     {"boardCell", &PaidOrder::boardCell},
                                     {"sessionsTried", &PaidOrder::sessionsTried}}};

const RecordType OrderList::kRecord{"PaidOrders", {{"orders", &OrderList::orders}}};

bool PaidOrders::Keep(const PaidOrder& order) {
    // The former order with this number goes first, so numbers stay unique and an updated order
    // moves to the end as the newest.
    std::vector<PaidOrder> orders = LoadAllBut(order.number);
    orders.push_back(order);
    DropOldestUnpaid(orders);
    return Save(orders);
}

void PaidOrders::Forget(const std::string& number) {
    Save(LoadAllBut(number));
}

PaidOrder PaidOrders::Find(const std::string& number) {
    const std::vector<PaidOrder> orders = Load();
    auto order = std::ranges::find(orders, number, &PaidOrder::number);
    // A default order has an empty number, by which the caller sees that nothing was found.
    return order == orders.end() ? PaidOrder() : *order;
}

std::vector<PaidOrder> PaidOrders::FindPaid(int64_t gameKey) {
    std::vector<PaidOrder> orders = Load();
    std::erase_if(orders, [=](const PaidOrder& order) {
        // An order whose account isn't known has gameKey 0 and is returned for everyone: asking
        // for account 7 gives the paid orders of 7 and of 0.
        const bool isOther = order.gameKey != gameKey && order.gameKey != PaidOrder::ANY_ACCOUNT;
        return isOther || !order.IsPaid();
    });
    return orders;
}
