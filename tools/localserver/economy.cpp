/*
 * Adds an eighth of the coins for each level above the first, then rounds down.
 */
#include "economy.h"

int64_t Grown(int64_t coins, int level) {
    constexpr int kLevelsToDouble = 8;
    const int64_t grown = coins + coins * (level - 1) / kLevelsToDouble;
    // 25'000 at level 2 grows to 28'125; the unit stops at 1'000, which leaves 28'000.
    int64_t unit = grown >= 1'000'000 ? 1'000'000 : 1;
    while (grown / unit >= 100)
        unit *= 10;
    return grown / unit * unit;
}
