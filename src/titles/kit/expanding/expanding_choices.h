#pragma once

#include "titles/kit/title_choices.h"

// How the titles with a bonus symbol behave, unless one of them says otherwise.
inline constexpr TitleChoices kExpandingChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::BoxesWithPlate},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .endSound = CountEndSound::AfterEveryWin,
              .totalShower = TotalShower::Never,
              .number = BigNumber::Plain},
    .panel = {.spinSound = SpinSound::None,
              .collectSound = CollectSound::None,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "ImagePage{0}"},
};
