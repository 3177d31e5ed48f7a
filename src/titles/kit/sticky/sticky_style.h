/*
 * Holds the shared parts of these titles' records as constants and constexpr functions, so that a
 * record can be put together at compile time and nothing here keeps state during play.
 * MakeStickyChoices fills in the behaviour and takes as parameters what differs between titles,
 * while NameStickySounds turns a list of clips into the sound roles.
 */
#pragma once

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

// What the records of Nivalo, Tiska and Drimora have in common.

constexpr TitleChoices MakeStickyChoices(SharedOverlay overlay, DrawnLines lines, IntroEnd intro) {
    // C++ takes these names only in the order in which the structs declare their members, so a new
    // choice has to go in at its declared place. Any member left out gets its default.
    return {
        .server = {.screens = AnswerScreens::Counted,
                   .keys = SpinKeys::ReelCodeSecond,
                   .reelCode = ReelCodeReset::AboveCeiling},
        .scene = {.background = AppBackground::Shown, .overlay = overlay},
        .reels = {.slowDown = SlowDown::Never,
                  .firstStop = FirstStopSound::Always,
                  .landings = LandingEffects::UntilWinShown,
                  .lines = lines},
        .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
        .music = {.intro = intro,
                  .atReady = MusicAtReady::Resumes,
                  .bigWin = BigWinMusic::ByStage,
                  .bigWinFade = BigWinFade::AtCountEnd},
        .freespins = {.fade = AwardFade::AtAward,
                      .clip = AwardClip::Once,
                      .music = FreespinMusic::AtPopupClose,
                      .counted = FreespinCount::AfterFeature},
        .count = {.sound = CountSound::Looped,
                  .totalSound = CountSound::Looped,
                  .startSound = CountStartSound::RingsOut,
                  .endSound = CountEndSound::AfterEveryWin,
                  .totalShower = TotalShower::Always,
                  .number = BigNumber::Plain,
                  .firstNumber = FirstNumber::WinText},
        .panel = {.spinSound = SpinSound::WithEverySpin,
                  .collectSound = CollectSound::OnPress,
                  .betSound = BetSound::OnEveryClick,
                  .maxBet = MaxBetInSpin::Greyed,
                  .betButtons = BetButtons::DownUp,
                  .goVipTip = GoVipTip::RunsOut,
                  .jackpotHold = JackpotHold::Never,
                  .plate = FreespinPlate::None,
                  .freespinSign = "ImageAutoFreespin",
                  .payPages = "Image{0}"},
    };
}

// Those of Nivalo and Drimora.
inline constexpr BetLimits kStickyLimits{
    .levels = kCommonLevelLimits, .vipLevels = kCommonVipLimits, .vipLounge = 100'000'000};

inline constexpr ReelBound kStickyBound{
    .downBoundTime = 0.2f, .downBoundDistance = 70, .downBoundType = ReelBound::DOWN_BOUND_SMOOTH};

inline constexpr CountStyle::Step kStickyWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}};
inline constexpr CountStyle::Step kStickyTotals[] = {{3, 2}, {5, 4}, {7, 5}, {10, 6}, {0, 8}};

// All reels stop with the same clip.
constexpr SoundStyle NameStickySounds(Clips clips) {
    SoundStyle sounds = NameSounds(clips);
    // NameSounds wants exactly one character after "stop", so a clip named just "stop" is missing
    // from its row; this fills every place with that clip's id. With the clips "spin" and "stop"
    // the id is 100 + 1 = 101 for each reel. Without such a clip FindSound gives 0, which replaces
    // the whole row too. The row of freespinStops stays as NameSounds found it.
    sounds.stops.fill(FindSound(clips, "stop"));
    return sounds;
}
