/*
 * Holds the constant data that describes this machine to the shared slot code: pictures,
 * animations, sounds, choices of behaviour and measures, all brought together in kTitle. Pictures
 * and animations are found by their place in the tables, so those tables must keep step with the
 * Symbol enum and the rules. Sounds are looked up by name instead.
 */
#include "titles/zorvel/zorvel_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/zorvel/rules.h"

namespace zorvel {

namespace {

// The symbols, then the same without their light, and the special one in free spins.
constexpr const char* kSymbols[] = {"sf",   "sjp", "ssp", "sm1", "sm2",  "sa",   "sk",
                                    "sq",   "sj",  "s10", "sfb", "sjpb", "sspb", "sm1b",
                                    "sm2b", "sab", "skb", "sqb", "sjb",  "s10b", "sfjp"};
// The place is the number in Symbol: 0 to 9 animate the symbols themselves, 10 is SPECIAL_LANDS
// with "anifon", and 15 is SPIN_LANDS with "anispon". An entry put in between would shift all that
// follow it.
constexpr const char* kAnimations[] = {"anif",   "anijp",  "anisp",    "anim1",  "anim2",  "ania",
                                       "anik",   "aniq",   "anij",     "ani10",  "anifon", "anijpon",
                                       "anijpw", "anisjp", "anisjpon", "anispon"};
constexpr const char* kClips[] = {
    "spin",  "button", "numstart", "num",   "numend", "bigwin", "superwin", "megawin",  "bgm",   "fspop",
    "fsbgm", "stopa",  "stopb",    "stopc", "stopd",  "stope",  "sreel",    "bonuswin", "bopop", "bobgm",
    "bo",    "boget",  "boa",      "bob",   "boc",    "jpa",    "jpb",      "jpc",      "jpd",   "jpe",
    "fsa",   "fsb",    "fsc",      "fsd",   "fse",    "fsget",  "fsjp",     "five"};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}};
constexpr CountStyle::Step kTotals[] = {{0, 4}};

constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextSJ", 1}, {"PanelBetting/TextMJ", 0}};

// Designated initializers must stand in the order in which the members are declared, or the code
// does not compile. No lines are drawn for this machine; PresentResult marks a win by its cells.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilWinShown,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::FinalStage,
              .bigWinFade = BigWinFade::AtCountEnd},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Looped,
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
              .payPages = "ImagePage{0}"},
};

}  // namespace

// A const at namespace scope is private to its file unless it was declared extern before, so these
// need the declarations in the header to be visible elsewhere. The lookup can rely on kClips,
// which is constexpr and thus ready before any of these are set.
const int SND_HELD = FindSound(kClips, "fsjp"), SND_FIVE_KIND = FindSound(kClips, "five");
const int SND_WHEEL_BONUS = FindSound(kClips, "bopop"), SND_WHEEL_BGM = FindSound(kClips, "bobgm"),
          SND_WHEEL_GO = FindSound(kClips, "bo"), SND_WHEEL_WIN = FindSound(kClips, "boget");
// Here "bo" is the stem of a row, while SND_WHEEL_GO takes the clip of exactly that name. Spin
// symbols have boa to boc, enough for the three reels that carry them, and wilds have jpa to jpe
// for five reels.
const ReelSounds SND_SPINS = FindSoundRow(kClips, "bo"), SND_WILDS = FindSoundRow(kClips, "jp");

// The symbol pictures tie several numbers together. A dimmedForm of 10 is the distance from a
// symbol to its picture without light: symbol 3, "sm1", becomes 13, "sm1b". The special symbol's
// free-spin picture "sfjp" follows at 20, the number that the reel control uses, so a new symbol
// would move both.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Zorvel",
    .rules = MakeTitleRules<CZorvelResult>(kZorvelTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cellPath = "bg/Mask/sym{0}{1}",
              .base = MakeReelBase(2200, 160, -158),
              .bound = {.downBoundTime = 0.1f,
                        .downBoundDistance = 40,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.7f,
              .stopDelay = 0.33f,
              .suspenseTime = 1.4f,
              .suspenseSpeedsUp = true,
              .atlas = "aniat1",
              .symbols = kSymbols,
              .specialSymbol = FLAG,
              .heldMark = "bg/sp{0}"},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .losingAlpha = 1, .dimmedForm = 10},
    .sounds = NameSounds(kClips),
    .count = {.small = kSmallWins, .stages = {11, 11, 11}, .totals = kTotals, .bigScoreY = -198},
    .meters = kMeters,
    .background = "nbg",
    .flameY = -181,
    .freespinShowTime = 2,
};

}  // namespace zorvel
