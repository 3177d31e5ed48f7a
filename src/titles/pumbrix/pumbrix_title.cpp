/*
 * Holds what sets this machine apart as constant data: bet limits, names of pictures, animations
 * and clips, choices of behaviour, and timings. The tables in the unnamed namespace are gathered
 * into `kTitle`, through which the shared slot code gets them together with the rules. Much of the
 * data is tied together by position: a symbol's number picks its picture, its blurred and grey
 * forms and its animation. An entry put into the middle of a table therefore shifts the numbers
 * that the enum and `kTitle` rely on.
 */
#include "titles/pumbrix/pumbrix_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/pumbrix/rules.h"

namespace pumbrix {

namespace {

// Both numbers rise from step to step, save that the last step has 0 in the first place. It closes
// the table and has the highest limit.
constexpr BetLimits::Step kLevelLimits[] = {{10, 120'000},   {15, 150'000},    {20, 300'000},
                                            {30, 1'200'000}, {40, 1'500'000},  {45, 6'000'000},
                                            {50, 9'000'000}, {70, 12'000'000}, {0, 15'000'000}};

// Three runs of 13 names in the same symbol order: clear from 0, blurred from 13, grey from 26.
// SWEET1 is number 4, so its pictures are "sp1" at 4, "mp1" at 17 and "np1" at 30. A new symbol
// needs a name in each run, and `kSymbols` of the reel control and `dimmedForm` must follow.
constexpr const char* kSymbols[] = {"sw",  "sf",  "sp3", "sp2", "sp1", "sbc", "sg",  "sb",  "sa",  "sk",
                                    "sq",  "sj",  "st",  "mw",  "mf",  "mp3", "mp2", "mp1", "mbc", "mg",
                                    "mb",  "ma",  "mk",  "mq",  "mj",  "mt",  "nw",  "nf",  "np3", "np2",
                                    "np1", "nbc", "ng",  "nb",  "na",  "nk",  "nq",  "nj",  "nt"};
// The first 13 match the symbols' numbers, and the rest begin at WILD_LANDS. The landings of the
// sweets run the other way from their symbols: SWEET3, SWEET2 and SWEET1 are 2, 3 and 4, but
// "anp1on", "anp2on" and "anp3on" are 16, 17 and 18. SWEET3 thus lands with 16 + (4 - 2) = 18.
constexpr const char* kAnimations[] = {"anw",  "anf",   "anp3",   "anp2",   "anp1",  "anbc", "ang",
                                       "anb",  "ana",   "ank",    "anq",    "anj",   "ant",  "anwon",
                                       "anww", "anfon", "anp1on", "anp2on", "anp3on"};
// Clips are looked up here by name, so a renamed clip must be renamed in the lookups below as
// well.
constexpr const char* kClips[] = {"spin",   "button",   "numstart", "num",      "numend", "stop",  "sreel",
                                  "fsa",    "fsb",      "fsc",      "jp",       "jpa",    "jpb",   "jpc",
                                  "jpd",    "jpe",      "jpget",    "bonuswin", "bgm",    "fsbgm", "fspop",
                                  "bigwin", "superwin", "megawin",  "fsget"};

// The first four texts go with the number in their name, but the fifth goes with 0, so the number
// can't be worked out from the place in the table.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJp1", 1},
                                    {"PanelBetting/TextJp2", 2},
                                    {"PanelBetting/TextJp3", 3},
                                    {"PanelBetting/TextJp4", 4},
                                    {"PanelBetting/TextJp5", 0}};

constexpr SoundStyle MakeSounds() {
    // This fills the whole style, so the stops have to be set after it or they would be
    // overwritten.
    SoundStyle sounds = NameSounds(kClips);
    // All five reels share one stop clip.
    for (int reel = 0; reel < 5; reel++)
        sounds.stops[size_t(reel)] = FindSound(kClips, "stop");
    return sounds;
}

// Designated initializers must keep the order in which the members are declared, and a member left
// out takes its default. A choice added here has to go in at its declared place.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::Popups},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtCountEnd, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::FinalStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::WithWinCount},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Never,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::WithEverySpin,
              .collectSound = CollectSound::None,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::Always,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "ImagePage{0}"},
};

}  // namespace

// A constant at namespace scope is private to its file unless declared extern first. The
// declarations in the included header are what let other files link to these and to `kTitle`.
const int SND_SWEET = FindSound(kClips, "jp"), SND_JACKPOT = FindSound(kClips, "jpget");
const ReelSounds SND_WILDS = FindSoundRow(kClips, "jp");

// Losing symbols stay opaque, as `losingAlpha` is 1, and are set back by their grey picture
// instead: `dimmedForm` is 26, two runs of 13, so symbol 4 becomes picture 30.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "pumbrix",
    .rules = MakeTitleRules<CPumbrixResult>(kPumbrixTables),
    .anySymbol = true,
    .limits = {.levels = kLevelLimits, .vipLevels = kThirtyLineVipLimits, .vipLounge = 120'000'000},
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(2000, 147, -148),
              .bound = {.upBoundTime = 0.15f,
                        .upBoundDistance = 50,
                        .downBoundTime = 0.1f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .jumps = true,
              .startDelay = 0.2f,
              .firstStop = 0.6f,
              .stopDelay = 0.15f,
              .suspenseTime = 0.9f,
              .atlas = "aniat2",
              .symbols = kSymbols,
              .depth = 5,
              .specialSymbol = WILD_CARD},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .losingAlpha = 1, .dimmedForm = 26},
    .sounds = MakeSounds(),
    .count = {.small = kThirtyLineWins,
              .stages = {8.2f, 8.2f, 17},
              .loneBigStage = 7.7f,
              .totals = kThirtyLineTotals,
              .bigScoreY = -198},
    .panel = {.namesBet = true},
    .meters = kMeters,
    .background = "nbg",
    .flameY = -183.7f,
    .freespinShowTime = 2.533f,
};

}  // namespace pumbrix
