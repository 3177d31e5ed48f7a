#pragma once

#include "titles/kit/slot_title.h"

// The highest bets that most titles share, by the player's level and by his VIP level.
inline constexpr BetLimits::Step kCommonLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 400'000},
                                                         {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                                         {70, 10'000'000}, {0, 20'000'000}};
inline constexpr BetLimits::Step kCommonVipLimits[] = {{2, 100'000},    {3, 300'000},    {4, 1'000'000},
                                                       {5, 10'000'000}, {9, 20'000'000}, {0, 100'000}};
