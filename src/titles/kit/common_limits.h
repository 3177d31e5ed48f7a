#pragma once

#include "titles/kit/slot_title.h"

// The highest bets that most titles share, by the player's level and by his VIP level.
inline constexpr BetLimits::Step kCommonLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 400'000},
                                                         {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                                         {70, 10'000'000}, {0, 20'000'000}};
inline constexpr BetLimits::Step kCommonVipLimits[] = {{2, 100'000},    {3, 300'000},    {4, 1'000'000},
                                                       {5, 10'000'000}, {9, 20'000'000}, {0, 100'000}};
inline constexpr BetLimits kCommonLimits{
    .levels = kCommonLevelLimits, .vipLevels = kCommonVipLimits, .vipLounge = 500'000'000};

// The same for those with thirty lines.
inline constexpr BetLimits::Step kThirtyLineLevelLimits[] = {
    {10, 120'000},   {15, 150'000},   {20, 300'000},    {30, 1'200'000},   {40, 1'500'000},
    {45, 6'000'000}, {50, 9'000'000}, {70, 12'000'000}, {100, 15'000'000}, {0, 30'000'000}};
inline constexpr BetLimits::Step kThirtyLineVipLimits[] = {{2, 120'000},   {3, 300'000},    {4, 1'200'000},
                                                           {5, 9'000'000}, {9, 15'000'000}, {0, 120'000}};
inline constexpr BetLimits kThirtyLineLimits{
    .levels = kThirtyLineLevelLimits, .vipLevels = kThirtyLineVipLimits, .vipLounge = 450'000'000};

// How long the wins of some of these count up, and a series' total.
inline constexpr CountStyle::Step kThirtyLineWins[] = {{1, 0.5f}, {2, 1},    {3, 2}, {4, 2.5f},
                                                       {5, 3},    {6, 3.5f}, {7, 4}, {10, 5}};
inline constexpr CountStyle::Step kThirtyLineTotals[] = {{5, 0.5f}, {10, 1}, {50, 3}, {100, 4}, {0, 5}};

// On a 3 x 3 grid: five to eight jackpot symbols, then nine.
inline constexpr JackpotMeter kGridMeters[] = {{"PanelBetting/TextJack5", 1},
                                               {"PanelBetting/TextJack6", 2},
                                               {"PanelBetting/TextJack7", 3},
                                               {"PanelBetting/TextJack8", 4},
                                               {"PanelBetting/TextJack9", 0}};
