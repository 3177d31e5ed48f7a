#pragma once

#include <array>

#include "base/record.h"

// Six numbers of the lottery. Players choose five; the sixth is the bonus ball, on tickets always 100.
struct LottoNumbers {
    int num1 = 0;
    int num2 = 0;
    int num3 = 0;
    int num4 = 0;
    int num5 = 0;
    int num6 = 0;

    static const RecordType kRecord;

    std::array<int, 5> Chosen() const { return {num1, num2, num3, num4, num5}; }
    bool FindNumber(int num) const;  // among the five
};

// A day as the lottery sends it, in one number. Its lower half is the year.
struct LottoDate {
    int packed = 0;

    int Month() const { return packed >> 16 & 0x1f; }
    int Day() const { return packed >> 21 & 0x1f; }
};
