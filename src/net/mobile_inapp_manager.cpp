/*
 * Keeps the table of products on sale, fills in their prices from the store and matches each
 * reported payment with the purchase it belongs to. The constructor loads the table, installs the
 * two listeners and asks for the prices; the store's answers then arrive in OnProducts and
 * OnPayment as JSON text. A purchase is open while mPurchaseCallback is set, and mOpenPayload
 * tells it from others. Successful payments that don't match go to mOnLatePayment.
 */
#include "net/mobile_inapp_manager.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "base/settings.h"
#include "base/text_table.h"
#include "engine/phone/phone.h"
#include "engine/phone/store_billing.h"

namespace {

constexpr TableMessages kMessages{.notFound = "mobile inapp file not found",
                                  .invalidHeader = "mobile inapp : invalid header",
                                  .invalidRow = "mobile inapp : invalid end mark at line {0} : {1}"};

StoreBilling& Store() {
    return Phone::Get().store;
}

// Ids end with a dot and the price: "wheel.4.499".
std::string_view WithoutPrice(std::string_view androidCode) {
    // Cuts the digits at the end and keeps the dot: "wheel.4.499" and "wheel.4.599" both give
    // "wheel.4.". For an id of digits only, or an empty one, npos + 1 is 0 and the result is
    // empty. The view points into the argument and mustn't outlive it.
    return androidCode.substr(0, androidCode.find_last_not_of("0123456789") + 1);
}

CMbItemInfo ReadItem(std::string /*note*/, CStringParser& parser) {
    CMbItemInfo item;
    // The parser hands out the columns in order, so the calls whose result is dropped skip columns
    // that aren't needed here. Without them every later field would get the wrong column.
    parser.GetString();
    item.doublePay = parser.GetInt() != 0;
    item.itemCode = parser.GetInt();
    parser.GetString();
    item.isEnabled = parser.GetInt() != 0;
    parser.GetInt();
    item.androidCode = parser.GetString().value_or("");
    item.iPhoneCode = parser.GetString().value_or("");
    return item;
}

}  // namespace

CMobileInappManager& CMobileInappManager::GetInstance() {
    static CMobileInappManager instance;
    return instance;
}

CMobileInappManager::CMobileInappManager() {
    LoadItemList();
    using Listener = Callback<const std::string&>;
    // The listeners are in place before the store is started or asked, so that no answer finds
    // nobody listening. The list is loaded even earlier, because the price query is built from it.
    Store().Listen(Listener::Process([this](const std::string& answer) { OnPayment(answer); }),
                   Listener::Process([this](const std::string& answer) { OnProducts(answer); }));
    Store().InitIap(Settings().storePublicKey);
    ReloadAndroidProduct();
}

void CMobileInappManager::LoadItemList() {
    ReadTable("mobileinapp", kMessages, mMobileItemList, ReadItem);
    // Disabled products vanish here, so no query or lookup meets them. The list keeps its size
    // from then on, which is why the lookups can hand out pointers into it.
    std::erase_if(mMobileItemList, [](const CMbItemInfo& item) { return !item.isEnabled; });
}

void CMobileInappManager::ReloadAndroidProduct() {
    // Both flags are false while the store's answer is awaited: neither ready nor failed.
    mIsItemInfoReady = mItemInfoError = false;
    if (mMobileItemList.empty()) return;
    // For two items the query holds cnt "2", sku0 and sku1; the count goes out as text.
    Json query = Json::Object().Set("cnt", std::to_string(mMobileItemList.size()));
    for (size_t i = 0; i < mMobileItemList.size(); ++i) {
        query.Set("sku" + std::to_string(i), mMobileItemList[i].androidCode);
    }
    Store().QueryItemInfo(query.Dump());
}

void CMobileInappManager::OnProducts(const std::string& resultJson) {
    const CJSONMng2 answer = CJSONMng2::Create(resultJson);
    if (!answer) return LogError("sku details querying failed.");
    // The store knows no more products than were asked for.
    const size_t count = std::min<size_t>(std::max(0, answer.GetInt("cnt", 0)), mMobileItemList.size());
    mIsItemInfoReady = count > 0;
    mItemInfoError = !mIsItemInfoReady;
    for (size_t i = 0; i < count; ++i) {
        const std::string id = answer.GetString("sk" + std::to_string(i));
        const std::string price = answer.GetString("pr" + std::to_string(i));
        // Matched by id, since the answer's order need not be that of the query. An item the store
        // leaves out keeps the price it had, at first an empty one.
        auto item = std::ranges::find(mMobileItemList, id, &CMbItemInfo::androidCode);
        if (item == mMobileItemList.end()) {
            LogWarn(Format("item info not found : {0}/{1}", id, price));
        } else {
            item->price = price;
        }
    }
}

const CMbItemInfo* CMobileInappManager::GetItemInfoByItemCode(int itemCode, bool doublePay) const {
    // An item code alone may not be unique: the ordinary and the double-pay product can share it.
    auto item = std::ranges::find_if(mMobileItemList, [=](const CMbItemInfo& item) {
        return item.itemCode == itemCode && item.doublePay == doublePay;
    });
    return item == mMobileItemList.end() ? nullptr : &*item;
}

const CMbItemInfo* CMobileInappManager::GetItemInfoByItemId(std::string_view androidCode) const {
    auto item = std::ranges::find(mMobileItemList, androidCode, &CMbItemInfo::androidCode);
    return item == mMobileItemList.end() ? nullptr : &*item;
}

// Two items whose ids differ only in the price, such as those that open the gold vault, bring the same.
const CMbItemInfo* CMobileInappManager::FindSoldItem(std::string_view androidCode) const {
    // An exact match wins, so the search without the price only serves ids that are no longer in
    // the table.
    if (const CMbItemInfo* item = GetItemInfoByItemId(androidCode)) return item;
    const std::string_view name = WithoutPrice(androidCode);
    auto item = std::ranges::find_if(
        mMobileItemList, [=](const CMbItemInfo& item) { return WithoutPrice(item.androidCode) == name; });
    return item == mMobileItemList.end() ? nullptr : &*item;
}

std::string CMobileInappManager::GetPriceByItemCode(int itemCode) const {
    // Doesn't look at doublePay: the first product with this code gives the price.
    auto item = std::ranges::find(mMobileItemList, itemCode, &CMbItemInfo::itemCode);
    return item == mMobileItemList.end() ? "" : item->price;
}

bool CMobileInappManager::PurchaseItem(int itemCode, bool doublePay, const std::string& payload,
                                       OnRequestResult10 callback) {
    const CMbItemInfo* item = GetItemInfoByItemCode(itemCode, doublePay);
    // Callback and payload are stored before the store is asked, because OnPayment needs both to
    // recognise the answer.
    mPurchaseCallback = std::move(callback);
    mOpenPayload = payload;
    // An unknown item never reaches the store and fails the same way as a purchase the store
    // refuses to start.
    if (item && Store().Purchase(item->androidCode, payload)) return true;
    mPurchaseCallback.Fire(false, "", "");
    return false;
}

void CMobileInappManager::QueryUnreportedPayments() {
    Store().QueryInventory();
}

void CMobileInappManager::OnPayment(const std::string& resultJson) {
    const CJSONMng2 answer = CJSONMng2::Create(resultJson);
    if (!answer)
        return mPurchaseCallback.Fire(false, "",
                                      resultJson.empty() ? "invalid result" : "json parsing failed");
    // An answer without ret counts as -1 and so as a failure. Failures carry no payload, so they
    // go to the open purchase.
    if (answer.GetInt("ret", -1) != 1)
        return mPurchaseCallback.Fire(false, "", answer.GetString("error", "unknown"));
    const std::string purchaseData = answer.GetString("oj");
    const std::string receipt = answer.GetString("sig");
    // The purchase data is itself JSON inside a string of the answer. If it names no payload, the
    // open one is assumed, and the payment goes to the waiting caller if there is one.
    const std::string payload = CJSONMng2::Create(purchaseData).GetString("developerPayload", mOpenPayload);
    if (mPurchaseCallback && payload == mOpenPayload) {
        mPurchaseCallback.Fire(true, purchaseData, receipt);
    } else {
        // Reached when the payload is another one, or when GiveUpPayment has dropped the callback;
        // the money was taken all the same, so the payment is passed on.
        mOnLatePayment(payload, purchaseData, receipt);
    }
}
