#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// An item of the server's shop.
struct CShopItemInfo {
    int itemcode = 0;
    std::string itemname;
    std::string itemdesc;
    std::string itemurl;  // This is the item's web page.
    float itemprice = 0;  // in dollars, where the phone's store knows none
    int64_t pay_real_coin = 0;
    int64_t pay_bonus_coin = 0;
    int pay_bonus_point = 0;  // rubies
    int todayupto = 0;        // today's bonus in percent

    static const RecordType kRecord;

    int64_t GetTotalCoinOri() const { return pay_real_coin + pay_bonus_coin; }
    int64_t GetTotalCoin() const;  // with today's bonus
    int GetTotalRuby() const;      // with today's bonus
};

struct CShopLoadResult {
    std::vector<CShopItemInfo> shoplist;

    static const RecordType kRecord;
};

struct CShopTodayInfo {
    int itemcode = 0;
    int upto = 0;  // percent

    static const RecordType kRecord;
};

struct CShopTodayResult {
    std::vector<CShopTodayInfo> todayList;

    static const RecordType kRecord;
};
