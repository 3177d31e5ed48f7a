#pragma once

#include <cstdint>
#include <vector>

#include "base/record.h"
#include "net/reward.h"

// What one spin of a prize wheel brought.
struct CUserFreeCoinInfo {
    int resultIdx = 0;
    int64_t spinbonus = 0;  // the wheel's own prize, by which the wheel finds its wedge
    int64_t levelbonus = 0;
    int64_t friendbonus = 0;
    int64_t totalbonus = 0;  // credited; read with GetAmount
    int64_t subtotal = 0;    // before the bonus for the VIP status
    int statusBonusPercent = 0;
    int multi = 0;  // the VIP wheel's multiplier

    static const RecordType kRecord;

    int64_t GetStatusBonus() const { return totalbonus - subtotal; }
    float GetStatusBonusMulti() const { return 1 + float(statusBonusPercent) / 100; }
};

// A spin that the server has paid.
struct WheelSpin {
    CUserFreeCoinInfo result;
    Reward reward;
};

struct CWheelResult {
    std::vector<CUserFreeCoinInfo> ufblist;  // a row for each spin

    static const RecordType kRecord;
};
