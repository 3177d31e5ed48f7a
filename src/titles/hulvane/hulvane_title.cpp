/*
 * Holds the constant tables that make the shared slot kit look and behave as Hulvane. The name
 * lists come first; the styles and choices are then gathered in kTitle, together with the rules
 * that work on CHulvaneResult. Symbol numbers are places in kSymbols, so its order must match the
 * numbers used by the rules and the cells. Other Hulvane code names its sounds through the SND_
 * constants.
 */
#include "titles/hulvane/hulvane_title.h"

#include "titles/hulvane/rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

namespace hulvane {

namespace {

// The symbols, then the grounds behind them, plain and in free spins.
constexpr const char* kSymbols[] = {"w", "f", "k",   "q",  "b",  "g1", "g2",   "s1",  "s2",  "v",  "l",
                                    "e", "r", "nbg", "m1", "m2", "m3", "nbgf", "m1f", "m2f", "m3f"};
// Thirteen templates, in the order of the first thirteen entries of kSymbols: place 4 has "b"
// there and "mid03" here. The eight grounds have no animation. A symbol added to both lists would
// also push the grounds back from place 13, which the cells count on.
constexpr const char* kAnimations[] = {"wildon", "fani",  "kani", "qani", "mid03", "g1ani", "mid2",
                                       "s1ani",  "s2ani", "vani", "lani", "eani",  "rani"};
constexpr const char* kClips[] = {
    "bgm",   "fspop",    "fsbgm",  "bonuswin", "bigwin",    "superwin", "megawin", "spin",     "button",
    "stop",  "numstart", "num",    "numend",   "fsa",       "fsb",      "fsc",     "fsd",      "fse",
    "fsget", "wild",     "dragon", "jpstart",  "jplantern", "jpsela",   "jpselb",  "jpselend", "jpselbutton"};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}}, kTotals[] = {{0, 4}};
// The numbers are one less than the JACKPOT_ constants of CHulvaneResult: grand is 4 there and 3
// here, mega is 1 there and 0 here.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextMinorJackpot", 1},
                                    {"PanelBetting/TextMajorJackpot", 2},
                                    {"PanelBetting/TextGrandJackpot", 3},
                                    {"PanelBetting/TextMegaJackpot", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    // kClips has a single stop clip, so each entry of stops gets the same one.
    sounds.stops.fill(FindSound(kClips, "stop"));
    return sounds;
}

// Slow-down and suspense are both off, and no lines are drawn, in keeping with rules that have no
// paylines. The designated initialisers must stay in the order in which the structs declare their
// members.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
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
              .startSound = CountStartSound::EndsWithCount,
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
              .payPages = "ImagePage{0}"},
};

}  // namespace

// The lookups by name are constant expressions, so these values are set before any start-up code
// runs, and a clip can move within kClips without a change here. A clip renamed there must be
// renamed here too. The extern declarations in the header let other files link to these consts.
const int SND_WILD = FindSound(kClips, "wild"), SND_DRAGON = FindSound(kClips, "dragon"),
          SND_JACKPOT_START = FindSound(kClips, "jpstart"),
          SND_JACKPOT_LIGHT = FindSound(kClips, "jplantern"), SND_JACKPOT_STEP1 = FindSound(kClips, "jpsela"),
          SND_JACKPOT_STEP2 = FindSound(kClips, "jpselb"),
          SND_JACKPOT_BUTTON = FindSound(kClips, "jpselbutton"),
          SND_JACKPOT_STEP_END = FindSound(kClips, "jpselend");

// The special symbol is taken from CHulvaneResult, so the reels and the wild count in
// ProcessGameResult go by the same number.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Hulv",
    .rules = MakeTitleRules<CHulvaneResult>(kHulvaneTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.base = MakeReelBase(1800, 136, -140),
              .bound = {.downBoundTime = 0.1f,
                        .downBoundDistance = 40,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.65f,
              .stopDelay = 0.45f,
              .atlas = "aniat",
              .symbols = kSymbols,
              .specialSymbol = CHulvaneResult::kWild},
    .animations = {.templates = kAnimations, .specialWin = "wildwin", .losingGrey = 0.6f, .awardGrey = 0.6f},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {11.5f, 11.6f, 11.6f}, .totals = kTotals, .bigScoreY = -239},
    .meters = kMeters,
    .background = "",
    .flameY = -222.7f,
    .freespinShowTime = 2,
};

}  // namespace hulvane
