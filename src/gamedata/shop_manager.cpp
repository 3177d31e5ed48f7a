/*
 * Loads the shop's catalogue and, in a separate call, the day's bonus percentages, which are
 * written into the catalogue's items. The catalogue has to be there first, because the percentages
 * are matched to its items by code and a new catalogue arrives without them. Purchases find their
 * items through the lookup registered in the constructor.
 */
#include "gamedata/shop_manager.h"

#include <algorithm>

#include "base/byte_util.h"
#include "net/inapp_manager.h"
#include "net/server_time_manager.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadCatalogue{.path = CURLInfo::URL_SHOP_LIST, .missingRet = 0, .seesFailures = true};
constexpr CallSpec kLoadToday{.path = CURLInfo::URL_SHOP_TODAY_LIST, .missingRet = 0, .seesFailures = true};

}  // namespace

CShopManager& CShopManager::GetInstance() {
    static CShopManager instance;
    return instance;
}

CShopManager::CShopManager() {
    CInappManager::GetInstance().SetItemLookup([this](int itemCode) { return GetItemByCode(itemCode); });
}

void CShopManager::LoadItem(OnRequestResult1 callback, bool noCallback) {
    // The new call would otherwise take the place of the waiting callback. The one passed in is
    // dropped in this case.
    if (noCallback) callback = mLoad.TakeCallback();
    mLoad.Call(kLoadCatalogue, {}, std::move(callback), [this](ServerAnswer& answer) {
        mRecvTime.Catch();
        auto shop = answer.Map<CShopLoadResult>();
        // A failed answer makes the shop not ready but leaves the former items in the list.
        mIsReady = shop.has_value();
        if (!shop) return false;
        mShopItems = std::move(shop->shoplist);
        // The fresh items all have a todayupto of 0, so the day's list must be loaded again.
        mHasToday = false;
        for (CShopItemInfo& item : mShopItems)
            for (std::string* text : {&item.itemname, &item.itemdesc, &item.itemurl})
                *text = CByteUtil::FromBase64UTF8(*text);
        return true;
    });
}

void CShopManager::LoadTodayList(OnRequestResult1 callback) {
    mLoadToday.Call(kLoadToday, {}, std::move(callback),
                    [this, day = CServerTimeManager::GetInstance().GetToday()](ServerAnswer& answer) {
                        mTodayLoadTime.Catch();
                        auto today = answer.Map<CShopTodayResult>();
                        mIsTodayLost = !today;
                        if (!today) return false;
                        TakeToday(*today);
                        mToday = day;
                        return mHasToday = true;
                    });
}

bool CShopManager::IsTodayOld() const {
    constexpr float kTodayLife = 60;
    return !HasToday() || mTodayLoadTime.GetSecond() >= kTodayLife;
}

// An empty list leaves the former percents.
void CShopManager::TakeToday(const CShopTodayResult& result) {
    if (result.todayList.empty()) return;
    // Items absent from the new list must lose their former bonus.
    for (CShopItemInfo& item : mShopItems)
        item.todayupto = 0;
    for (const CShopTodayInfo& row : result.todayList) {
        auto item = std::ranges::find(mShopItems, row.itemcode, &CShopItemInfo::itemcode);
        // Rows for items that the catalogue doesn't have are skipped.
        if (item != mShopItems.end()) item->todayupto = row.upto;
    }
}

// The pointer leads into mShopItems, so it mustn't be kept across a new catalogue or Clear.
const CShopItemInfo* CShopManager::GetItemByCode(int itemCode) const {
    auto found = std::ranges::find(mShopItems, itemCode, &CShopItemInfo::itemcode);
    return found == mShopItems.end() ? nullptr : &*found;
}

void CShopManager::Clear() {
    mShopItems.clear();
    mIsReady = mHasToday = false;
}
