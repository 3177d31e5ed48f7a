/*
 * Names the fields of the shop's catalogue and of the day's bonus list, and adds that bonus to an
 * item's coins and rubies. The percentage isn't a field of the item's own record: CShopManager
 * copies it from the matching row of the day's list into todayupto.
 */
#include "gamedata/shop_item_info.h"

const RecordType CShopItemInfo::kRecord{"CShopItemInfo",
                                        {{"itemcode", &CShopItemInfo::itemcode},
                                         {"itemname", &CShopItemInfo::itemname},
                                         {"itemdesc", &CShopItemInfo::itemdesc},
                                         {"itemurl", &CShopItemInfo::itemurl},
                                         {"itemprice", &CShopItemInfo::itemprice},
                                         {"pay_real_coin", &CShopItemInfo::pay_real_coin},
                                         {"pay_bonus_coin", &CShopItemInfo::pay_bonus_coin},
                                         {"pay_bonus_point", &CShopItemInfo::pay_bonus_point}}};

const RecordType CShopLoadResult::kRecord{"CShopLoadResult", {{"shoplist", &CShopLoadResult::shoplist}}};

const RecordType CShopTodayInfo::kRecord{
    "CShopTodayInfo", {{"itemcode", &CShopTodayInfo::itemcode}, {"upto", &CShopTodayInfo::upto}}};

const RecordType CShopTodayResult::kRecord{"CShopTodayResult", {{"todayList", &CShopTodayResult::todayList}}};

int64_t CShopItemInfo::GetTotalCoin() const {
    int64_t coins = GetTotalCoinOri();
    // The bonus applies to real and bonus coins together and drops fractions: 10 percent of
    // 1,000,005 adds 100,000. A percentage below 1 changes nothing.
    return todayupto < 1 ? coins : coins + int64_t(todayupto / 100.0 * double(coins));
}

int CShopItemInfo::GetTotalRuby() const {
    // Rubies are few, so the extra is rounded to the nearest: 10 percent of 17 is 1.7 and adds 2.
    return todayupto < 1 ? pay_bonus_point : pay_bonus_point + int(todayupto / 100.0 * pay_bonus_point + 0.5);
}
