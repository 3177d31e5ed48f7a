#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// An order of the game server whose goods haven't come yet. The phone keeps it, so that what was paid is
// delivered even when the app dies in between.
struct PaidOrder {
    std::string number;
    int itemCode = 0;
    int64_t gameKey = 0;       // of the account that ordered
    std::string purchaseData;  // from the store, once it was paid
    std::string receipt;

    static const RecordType kRecord;

    bool IsPaid() const { return !receipt.empty(); }
};

class PaidOrders {
  public:
    static void Keep(const PaidOrder& order);  // in place of the former one with this number
    static void Forget(const std::string& number);
    static PaidOrder Find(const std::string& number);         // without a number when there is none
    static std::vector<PaidOrder> FindPaid(int64_t gameKey);  // of this account
};
