/*
 * Gathers the constant data from which the slot kit runs this machine: names of symbols,
 * animations and clips, the choice made for each kit behaviour, and the timings of reels and
 * counts. The name tables and choices stay private to the file and reach the rest of the program
 * through kTitle, which also ties in the rules by way of CAbrentaResult and kAbrentaTables. The
 * order of the name tables matters, since the Symbol enum is used as an index into them.
 */
#include "titles/abrenta/abrenta_title.h"

#include "titles/abrenta/rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

namespace abrenta {

namespace {

// Indexed by Symbol, from J = 0 to WILD_CARD = 10, so a name can't move without its enumerator.
constexpr const char* kSymbols[] = {"j", "q", "k", "a", "du", "sn", "cr", "go", "m", "f", "w"};
// The first eleven follow kSymbols. Entries 11 and 12 are GROWN_THREE and GROWN_TWO, so the
// picture for three cells stands before the one for two.
constexpr const char* kAnimations[] = {"anij", "aniq", "anik", "ania", "anid",    "snake",  "anic",
                                       "anig", "anim", "anif", "aniw", "anim3ex", "anim2ex"};
constexpr const char* kClips[] = {
    "spin",   "button", "stopa",    "stopb",  "stopc",    "stopd",   "stope",   "numstart",  "num",
    "numend", "sreel",  "fsa",      "fsb",    "fsc",      "fsd",     "fse",     "bgm",       "fspop",
    "fsbgm",  "fsget",  "bonuswin", "bigwin", "superwin", "megawin", "grellik", "biggrellik"};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}}, kTotals[] = {{0, 4}};

// Designated initializers have to keep the order in which the members are declared, so a new
// choice goes where its member stands, not at the end.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Always,
              .firstStop = FirstStopSound::UnlessSkipped,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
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
              .startSound = CountStartSound::EndsWithCount,
              .endSound = CountEndSound::AfterEveryWin,
              .totalShower = TotalShower::Always,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::WinText},
    .panel = {.spinSound = SpinSound::OnPress,
              .collectSound = CollectSound::OnPress,
              .betSound = BetSound::OnEveryClick,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::Never,
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "ImagePage{0}"},
};

}  // namespace

// Looked up by name, so both names must stay in kClips. The extern declarations in the header give
// these constants external linkage, which a const at namespace scope lacks by itself.
const int SND_EXPAND = FindSound(kClips, "grellik"), SND_EXPAND_BIGWIN = FindSound(kClips, "biggrellik");

// Symbols and animations go in by position, and specialSymbol is such a position too: FREE is 9,
// the entry "f".
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Abrenta",
    .rules = MakeTitleRules<CAbrentaResult>(kAbrentaTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cellPath = "bg/Mask/sym{0}{1}",
              .base = MakeReelBase(1800, 171, -171),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 80,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .accelatorTime = 0.1f,
              .firstStop = 0.7f,
              .stopDelay = 0.38f,
              .suspenseTime = 1.4f,
              .suspenseSpeedsUp = true,
              .suspenseFrame = "sreel{0}",
              .framedReels = 3,
              .symbols = kSymbols,
              .specialSymbol = FREE},
    .animations = {.parent = "bg", .templates = kAnimations},
    .sounds = NameSounds(kClips),
    .count = {.small = kSmallWins, .stages = {8, 8, 15.5f}, .totals = kTotals, .bigScoreY = -193},
    .background = "nbg",
    .flameY = -173,
};

}  // namespace abrenta
