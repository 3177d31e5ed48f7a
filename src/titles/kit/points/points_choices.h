/*
 * Gathers the limits, counting times and choices that the points titles put into their records.
 * Everything here is a constant, apart from the panel's choices, which a function builds because
 * two of them differ by title. A change to a constant reaches each title that uses it.
 */
#pragma once

#include "rules/points_rules.h"
#include "titles/kit/classic/classic_limits.h"

// What the records of Vossel and Carvello have in common.

inline constexpr BetLimits::Step kPointsLevelLimits[] = {{10, 100'000},   {15, 250'000},    {20, 300'000},
                                                         {30, 1'000'000}, {40, 2'500'000},  {45, 5'000'000},
                                                         {50, 7'500'000}, {70, 10'000'000}, {0, 25'000'000}};
// The limits rise from 100'000 at 2 to 25'000'000 at 9, but the closing entry with 0 falls back to
// 100'000. The table of levels differs there: its entry with 0 holds its highest limit.
inline constexpr BetLimits::Step kPointsVipLimits[] = {{2, 100'000},    {3, 300'000},    {4, 1'000'000},
                                                       {5, 10'000'000}, {9, 25'000'000}, {0, 100'000}};
// The limit for the lounge is twenty times the highest one in either table.
inline constexpr BetLimits kPointsLimits{
    .levels = kPointsLevelLimits, .vipLevels = kPointsVipLimits, .vipLounge = 500'000'000};

// The second numbers climb fast at first, from 0.5 to 12 within five steps, and then by 1 with
// each step. The entry with 0 stands last and has the largest, 20.
inline constexpr CountStyle::Step kPointsTotals[] = {{5, 0.5f}, {10, 3},   {15, 5},  {20, 10}, {30, 12},
                                                     {50, 13},  {60, 14},  {70, 15}, {80, 16}, {90, 17},
                                                     {100, 18}, {200, 19}, {0, 20}};

// CPointsApi adds the keys of the series, "f1" to "f9", in its own AddSpinKeys.
inline constexpr ServerChoices kPointsServer{
    .screens = AnswerScreens::One, .keys = SpinKeys::OwnKeysLast, .reelCode = ReelCodeReset::AboveCeiling};

// These resemble the counting choices of the jackpot grids but are set apart from them: there the
// total never has a shower, while here it depends on the last win.
inline constexpr CountChoices kPointsCount{.sound = CountSound::Looped,
                                           .totalSound = CountSound::Looped,
                                           .startSound = CountStartSound::RingsOut,
                                           .endSound = CountEndSound::NotAfterBigWins,
                                           .totalShower = TotalShower::UnlessLastWinWasBig,
                                           .number = BigNumber::Plain,
                                           .firstNumber = FirstNumber::Plain};

// Only the bet buttons and the free-spin sign are left to the title; the other choices are the
// same for each caller.
constexpr PanelChoices MakePointsPanel(BetButtons betButtons, const char* freespinSign) {
    return {.spinSound = SpinSound::WithEverySpin,
            .collectSound = CollectSound::OnRelease,
            .betSound = BetSound::StepsOnChange,
            .maxBet = MaxBetInSpin::Unchanged,
            .betButtons = betButtons,
            .goVipTip = GoVipTip::RunsOut,
            .jackpotHold = JackpotHold::UnlessMaxBet,
            .plate = FreespinPlate::None,
            .freespinSign = freespinSign,
            .payPages = "Image{0}"};
}
