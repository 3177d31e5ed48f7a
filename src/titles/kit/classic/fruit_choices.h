#pragma once

#include "titles/kit/title_choices.h"

// How the fruit titles without free spins behave, unless one of them says otherwise.
inline constexpr TitleChoices kFruitChoices{
    .server = {.screens = AnswerScreens::One,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = kWithoutFreespins,
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::AfterEveryWin,
              .totalShower = TotalShower::Always,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::Money},
    .panel = {.spinSound = SpinSound::OnPress,
              .collectSound = CollectSound::OnPress,
              .betSound = BetSound::OnEveryClick,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .goVipTip = GoVipTip::StartsAnew,
              .jackpotHold = JackpotHold::Never,
              .plate = FreespinPlate::None,
              .freespinSign = "",
              .payPages = "Image{0}"},
};
