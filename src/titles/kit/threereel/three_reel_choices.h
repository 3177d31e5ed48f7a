#pragma once

#include "titles/kit/title_choices.h"

// How the titles with three reels behave, unless one of them says otherwise.
inline constexpr TitleChoices kThreeReelChoices{
    .server = {.screens = AnswerScreens::One,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::UnlessSecondSkipped,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = kWithoutSuspense,
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = kWithoutFreespins,
    .count = {.sound = CountSound::Once,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Always,
              .number = BigNumber::WinText,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::OnRelease,
              .collectSound = CollectSound::OnRelease,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::MinusPlus,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::Never,
              .plate = FreespinPlate::None,
              .freespinSign = "",
              .payPages = "Image{0}"},
};
