#pragma once

#include <cstdint>
#include <string>

#include "base/record.h"

// What a store purchase brought, as the server answers it.
struct CPurchaseResult {
    int ret = -1;
    std::string msg;
    int64_t rc = 0;       // credit, and ...
    int64_t lp = 0;       // ... rubies, both read with GetAmount
    int vip = -1;         // the new VIP level; -1 as before
    int64_t vipexp = -1;  // the new VIP experience; -1 as before

    // A VIP pass came with it when `membership` isn't 0: its dates, the seconds left, its length in minutes.
    int membership = 0;
    std::string md;
    std::string med;
    int rtime = 0;
    int ttime = 0;

    static const RecordType kRecord;

    void ApplyVipValues() const;  // level, experience and pass
};
