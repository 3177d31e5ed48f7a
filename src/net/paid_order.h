#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// An order of the game server whose goods haven't all come yet. The phone keeps it, with what its button
// promised, so that what was paid is delivered even when the app dies in between.
struct PaidOrder {
    static constexpr const char *MARKET_PHONE = "g", *MARKET_OTHER_PHONE = "i", *MARKET_SIGNED = "f";

    static constexpr int64_t ANY_ACCOUNT = 0;
    static constexpr int NO_HOT_TIME = -1;

    std::string number;
    int itemCode = 0;
    int64_t gameKey = ANY_ACCOUNT;  // the one that ordered, once it is known
    std::string purchaseData;       // from the store, once it was paid
    std::string receipt;
    std::string market = MARKET_PHONE;  // the store that took the payment

    // The server has delivered, and something must still be asked of it: spins, a play or a hot time.
    bool isFulfilled = false;
    int rubies = 0;       // the price of spins of the VIP wheel, which no store knows of
    int hotTimeType = 0;  // 0 until the item's offer has been looked up, or NO_HOT_TIME
    int64_t serial = -1;  // of the play once it was tried, or of the payment with rubies
    int boardCell = 0;    // where a hot time was won
    int sessionsTried = 0;

    static const RecordType kRecord;

    bool IsPaid() const { return isFulfilled || rubies > 0 || !receipt.empty(); }
};

class PaidOrders {
  public:
    // In place of the former one with this number. False: the phone has no room.
    static bool Keep(const PaidOrder& order);
    static void Forget(const std::string& number);
    static PaidOrder Find(const std::string& number);         // without a number when there is none
    static std::vector<PaidOrder> FindPaid(int64_t gameKey);  // that may be of this account
};
