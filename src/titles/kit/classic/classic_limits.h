/*
 * Holds the step tables by which fruit titles cap their bets and time their counts, chosen by
 * number of lines.
 */
#pragma once

#include "titles/kit/common_limits.h"

// The highest bets of the fruit titles, and how long their smaller wins count up.

inline constexpr BetLimits::Step kFiveLineVipLimits[] = {{2, 100'000},    {3, 400'000},    {4, 1'000'000},
                                                         {5, 10'000'000}, {9, 20'000'000}, {0, 100'000}};
// The level steps are the shared ones; the VIP steps and the lounge's cap are its own.
inline constexpr BetLimits kFiveLineLimits{
    .levels = kCommonLevelLimits, .vipLevels = kFiveLineVipLimits, .vipLounge = 100'000'000};
// Follows the common limits, so a change there reaches the ten-line titles too.
inline constexpr BetLimits kTenLineLimits = kCommonLimits;

// Same as the ten-line steps up to 3, then longer: the last is 7 against 5.
inline constexpr CountStyle::Step kFiveLineCounts[] = {{1, 0.5f}, {2, 1},    {3, 2}, {4, 3.5f},
                                                       {5, 4},    {6, 5.5f}, {7, 6}, {10, 7}};
inline constexpr CountStyle::Step kTenLineCounts[] = {{1, 0.5f}, {2, 1},    {3, 2}, {4, 2.5f},
                                                      {5, 3},    {6, 3.5f}, {7, 4}, {10, 5}};
inline constexpr CountStyle::Step kTwentyLineCounts[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}};
inline constexpr CountStyle::Step kTwentyLineTotals[] = {{0, 4}};
