#pragma once

#include "titles/kit/title_choices.h"

// How the titles with jackpots on a grid behave, unless one of them says otherwise.
inline constexpr TitleChoices kJackpotGridChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::Popups},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = kWithoutSuspense,
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Never,
              .number = BigNumber::Plain},
    .panel = {.spinSound = SpinSound::WithEverySpin,
              .collectSound = CollectSound::None,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .plate = FreespinPlate::None,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "Image{0}"},
};
