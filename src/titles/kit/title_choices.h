#pragma once

#include "rules/stated.h"

// The points in which slot titles behave differently. Each title states all of them in its record
// (titles/kit/slot_title.h), by itself or through its family; none has a default. Where only one title
// differs there is no choice here: that title overrides a step of its machine.

// The server

// How many screens an answer holds.
enum class AnswerScreens {
    Counted,  // As many as "n1" says.
    One,      // Always one, whatever "n1" says.
};

// The order of a spin request's keys. "fg" is there only while a ticket pays the spin.
enum class SpinKeys {
    ReelCodeSecond,  // "gc", "rc", "bi", "gs", "se", the title's own, "ht", "fg".
    ReelCodeLast,    // "gc", "bi", "gs", "se", the title's own, "ht", "fg", "rc".
    OwnKeysLast,     // "gc", "bi", "gs", "se", "ht", "fg", "rc", the title's own.
};

// With how much credit a player goes back to the first reel set.
enum class ReelCodeReset { AboveCeiling, AtCeiling };

struct ServerChoices {
    Stated<AnswerScreens> screens;
    Stated<SpinKeys> keys;
    Stated<ReelCodeReset> reelCode;
};

// The scene around the machine

// Whether the app's background, plain or VIP, stands behind the title and its scenery.
enum class AppBackground { Shown, Hidden };

// What the title uses of the app's overlay for big wins and free spins.
enum class SharedOverlay {
    None,             // The title has popups of its own for everything.
    Popups,           // The overlay claims wins and announces free spins.
    PopupsAndStages,  // It also announces each stage of a big win.
};

struct SceneChoices {
    Stated<AppBackground> background;
    Stated<SharedOverlay> overlay;
};

// The reels

// Which reels slow down while they land.
enum class SlowDown { Never, Always, AfterSuspense };

// When the first reel's stop is heard. The others are silent once the player has skipped them.
enum class FirstStopSound { Always, UnlessSkipped, UnlessSecondSkipped };

// How long the animations stay that greet landing symbols.
enum class LandingEffects {
    UntilLastStop,
    UntilWinShown,  // They stay through the step PlayFeature.
};

// What is drawn over the reels for a winning line.
enum class DrawnLines {
    None,
    Ready,           // Each line is an object of the layout.
    LinesOnly,       // A line runs through all five cells.
    Boxes,           // The winning cells have boxes, which the line joins.
    BoxesWithPlate,  // The first box also has a plate for what the line pays.
};

struct ReelChoices {
    Stated<SlowDown> slowDown;
    Stated<FirstStopSound> firstStop;
    Stated<LandingEffects> landings;
    Stated<DrawnLines> lines;
};

// When the machine, which came nearer for a suspense, goes back.
enum class SuspenseZoomBack { AtLastStop, AtCountEnd };

// When the sound of a suspense starts.
enum class SuspenseSound {
    Once,            // With the first reel that turns alone.
    AgainWhenEnded,  // Also with a later one, when the sound has run out.
    WithEachReel,    // Anew with each of them.
};

struct SuspenseChoices {
    Stated<SuspenseZoomBack> zoomBack;
    Stated<SuspenseSound> sound;
};

// For a title whose reels never wait, or that neither zooms nor sounds when they do.
inline constexpr SuspenseChoices kWithoutSuspense{.zoomBack = SuspenseZoomBack::AtLastStop,
                                                  .sound = SuspenseSound::Once};

// Music

// What fades the intro out, if it still plays.
enum class IntroEnd {
    NoIntro,
    FirstSpin,
    FirstTry,  // Also a spin that is refused for lack of credit.
};

// Whether music that has stopped starts again when the machine is ready for the next spin.
enum class MusicAtReady { Resumes, StaysOff };

// Which music a big win plays.
enum class BigWinMusic {
    ByStage,     // Each stage starts its own.
    FinalStage,  // That of the last stage plays from the start.
};

// When that music fades at the latest.
enum class BigWinFade {
    AtPopupClose,
    AtCountEnd,         // Of the spin's own win; that of a feature plays on under the popup.
    AtSkippedCountEnd,  // Only when the player skipped the count.
};

struct MusicChoices {
    Stated<IntroEnd> intro;
    Stated<MusicAtReady> atReady;
    Stated<BigWinMusic> bigWin;
    Stated<BigWinFade> bigWinFade;
};

// Free spins

// When the running music fades for an award of free spins.
enum class AwardFade {
    AtAward,  // As the symbols begin to show it.
    AtPopup,
    Never,  // It plays on until other music takes its place.
};

// How the clip `freespinPopup` is played. It ends when the popup closes.
enum class AwardClip {
    None,
    Looped,         // As music, from the popup's opening on.
    Once,           // The same, without repeating.
    OnceFromAward,  // As music, already while the symbols show the award.
    Effect,         // Once, over the running music.
};

// When the music of the free spins starts.
enum class FreespinMusic {
    AtPopupOpen,
    AtPopupClose,
    AtFirstPopupClose,  // After an award within the series it waits for whatever starts music next.
};

// When the panel counts a free spin as played.
enum class FreespinCount {
    AfterFeature,
    BeforeFeature,
    WithWinCount,  // Only after the pause that the step PresentResult may take.
};

struct FreespinChoices {
    Stated<AwardFade> fade;
    Stated<AwardClip> clip;
    Stated<FreespinMusic> music;
    Stated<FreespinCount> counted;
};

// For a title that never awards any.
inline constexpr FreespinChoices kWithoutFreespins{.fade = AwardFade::Never,
                                                   .clip = AwardClip::None,
                                                   .music = FreespinMusic::AtPopupClose,
                                                   .counted = FreespinCount::AfterFeature};

// The count-up

// Whether the clip that runs with a count repeats until the count ends.
enum class CountSound { Looped, Once };

// Whether the clip `countStart` is cut off when the count ends before it.
enum class CountStartSound { RingsOut, EndsWithCount };

// Which counts end with the clip `countEnd`.
enum class CountEndSound { AfterEveryWin, NotAfterBigWins };

// Whether a series' total counts up under the short coin shower.
enum class TotalShower { Always, Never, UnlessLastWinWasBig };

// What the large number over the reels shows.
enum class BigNumber {
    Plain,    // "7,233".
    WinText,  // As the panel writes a win: "$ 7,233".
};

// What it shows before the first step of a win's count: the amount from which the panel counts on.
enum class FirstNumber {
    Plain,    // "0", or within a series "7,233".
    WinText,  // "0" or "$ 7,233".
    Money,    // "$ 0".
};

struct CountChoices {
    Stated<CountSound> sound;       // Of the clip `count`.
    Stated<CountSound> totalSound;  // Of the clip `totalCount`.
    Stated<CountStartSound> startSound;
    Stated<CountEndSound> endSound;
    Stated<TotalShower> totalShower;
    Stated<BigNumber> number;
    Stated<FirstNumber> firstNumber;
};

// The betting panel

// When the clip `spin` plays.
enum class SpinSound {
    None,
    OnPress,  // Of the spin button.
    OnRelease,
    WithEverySpin,    // Free and automatic ones too.
    WithPlayersSpin,  // One that he starts by the button or the space key.
    OnPressAndWithEverySpin,
};

// When the collect button plays the clip `button`.
enum class CollectSound { None, OnPress, OnRelease };

// When the bet buttons sound.
enum class BetSound {
    OnEveryClick,
    OnChange,
    StepsOnChange,  // The button for the highest bet sounds on every click.
};

// How the button for the highest bet looks while a spin runs. It never acts then.
enum class MaxBetInSpin { Greyed, Unchanged };

// The names of the buttons that lower the bet, raise it, and stand in at the limit.
enum class BetButtons {
    DownUp,     // "ButtonBetDown", "ButtonBetUp", "ButtonBetUpMax".
    MinusPlus,  // "ButtonMinus", "ButtonPlus", "ButtonPlusMax".
};

// What becomes of the VIP tip when its button is pressed in vain, as during a spin.
enum class GoVipTip { RunsOut, StartsAnew };

// Whether the text "TextFreeCount" shows "FREE SPINS n/m" during a series.
enum class FreespinPlate { Shown, None };

// After which changes of the bet its jackpots are not asked for at once, in case another change follows.
enum class JackpotHold {
    Never,
    AfterNewLimit,  // Only when a change of the VIP limits has set the bet.
    UnlessMaxBet,   // Also after a step up or down.
    Always,
};

struct PanelChoices {
    Stated<SpinSound> spinSound;
    Stated<CollectSound> collectSound;
    Stated<BetSound> betSound;
    Stated<MaxBetInSpin> maxBet;
    Stated<BetButtons> betButtons;
    Stated<GoVipTip> goVipTip;
    Stated<JackpotHold> jackpotHold;
    Stated<FreespinPlate> plate;
    Stated<const char*> freespinSign;  // The element that replaces the auto buttons in a series; "" for none.
    Stated<const char*> payPages;      // The pay table's pages, counted from 1: "Image{0}".
};

struct TitleChoices {
    ServerChoices server;
    SceneChoices scene;
    ReelChoices reels;
    SuspenseChoices suspense;
    MusicChoices music;
    FreespinChoices freespins;
    CountChoices count;
    PanelChoices panel;
};
