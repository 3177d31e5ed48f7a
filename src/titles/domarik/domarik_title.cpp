/*
 * Describes Domarik to the shared slot kit: its pictures, clips, reel movement and behaviour,
 * joined in kTitle. The results and tables are those of Wexmoor, so the symbol numbers come from
 * there and only look, sound and timing are set here. The tables in the unnamed namespace serve
 * kTitle alone, while the two sound numbers are also used by the game class when a reel stops.
 */
#include "titles/domarik/domarik_title.h"

#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/wexmoor/rules.h"

namespace domarik {

namespace {

// The names belong to the symbol numbers of CWexmoor5Result, so their order cannot be changed here
// alone.
constexpr const char* kSymbols[] = {"s7", "sr", "sb", "sm", "sb1", "sb2", "sb3", "sc", "sw", "sf", "ss"};
// One entry for each symbol in the same order, from s7 with a7 to ss with as. Whoever adds or
// moves a symbol has to do the same here.
constexpr const char* kAnimations[] = {"a7", "ar", "ab", "am", "ab1", "ab2", "ab3", "ac", "aw", "af", "as"};
// The last clip has the same name as the first symbol, but the two lists are separate: FindSound
// is given this one.
constexpr const char* kClips[] = {"fsbgm",   "bigwin", "superwin", "megawin",  "spin",       "reela",
                                  "reelb",   "reelc",  "reeld",    "stopa",    "stopb",      "stopc",
                                  "stopd",   "stope",  "button",   "sreel",    "numstart",   "num",
                                  "numstop", "fsa",    "fsb",      "fsc",      "fsd",        "fse",
                                  "fsget",   "wild",   "fspop",    "bonuswin", "bonuswinum", "s7"};
// The four running sounds are looked up while compiling, as a constexpr array demands, so kClips
// has to stand above it.
constexpr int kReelSounds[] = {FindSound(kClips, "reela"), FindSound(kClips, "reelb"),
                               FindSound(kClips, "reelc"), FindSound(kClips, "reeld")};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot", 0}};

// A cell stays below the lowest row, since the reels jump up before they run.
constexpr ReelBase kBelt{.moveSpeed = 2000,
                         .stepHeight = 161,
                         .bottomLimit = -161,
                         .bottomLimit2 = -161,
                         .bottomOutsidePos = -483};

// Some choices depend on the data around them. NoIntro fits kClips, which has no intro clip, and
// DrawnLines::Boxes needs the sizes and sprite names given under drawnLines in kTitle. Both count
// sounds are looped, and the big-win music changes by stage.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::Boxes},
    .suspense = {.zoomBack = SuspenseZoomBack::AtCountEnd, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtPopup,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtFirstPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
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
              .plate = FreespinPlate::None,
              .freespinSign = "ImageAutoFree",
              .payPages = "Image{0}"},
};

}  // namespace

// Both are declared extern in the header, which lets the game class use them although kClips
// itself stays private to this source.
const int SND_WILD = FindSound(kClips, "wild"), SND_SUPER_SEVEN = FindSound(kClips, "s7");

// The distances of the reels hang together. One step is 161, the bottom limit of -161 is one step
// down, and the outside position of -483 is three. The jump of 50 is less than a step, so the one
// cell kept below the lowest row is enough to fill the gap. With another symbol height, all of
// these have to change. Losing cells stay opaque, at alpha 1, and are told apart by their grey of
// 0.6.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Domarik",
    .rules = MakeTitleRules<CWexmoor5Result>(kWexmoorTables),
    .limits = kTenLineLimits,
    .choices = kChoices,
    .reels = {.base = kBelt,
              .bound = {.upBoundTime = 0.15f,
                        .upBoundDistance = 50,
                        .downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .jumps = true,
              .startDelay = 0.2f,
              .firstStop = 0.7f,
              .stopDelay = 0.08f,
              .suspenseTime = 1.05f,
              .atlas = "bgat",
              .symbols = kSymbols,
              .specialSymbol = CWexmoor5Result::kFreespin},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .losingAlpha = 1,
                   .losingGrey = 0.6f,
                   .awardGrey = 0.6f},
    .drawnLines = {.size = {163, 163}, .atlas = "bgat", .boxSprite = "Box{0}", .lineSprite = "Line{0}"},
    .sounds = NameClassicSounds(kClips, kReelSounds, "fs"),
    .count = {.small = kTwentyLineCounts,
              .stages = {13.42f, 13.42f, 13.41f},
              .totals = kTwentyLineTotals,
              .bigScoreY = -180},
    .meters = kMeters,
    .background = "",
    .freeGround = "freebg",
    .flameY = -158.9f,
    .freespinShowTime = 2,
};

}  // namespace domarik
