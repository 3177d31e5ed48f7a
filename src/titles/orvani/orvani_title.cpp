/*
 * Builds the constant data of one slot machine and gathers it in kTitle. Nothing here runs during
 * play: names of symbols, animations and clips stand beside a choice for each kit behaviour and
 * the machine's sizes and times. Sounds are written as clip names and looked up in kClips, so that
 * users hold found sounds instead of texts. The helper tables are private to this file; kTitle and
 * SND_BIGWILD are what the header hands out.
 */
#include "titles/orvani/orvani_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/orvani/rules.h"

namespace orvani {

namespace {

// The place in the list is the symbol number, so the order must be that of enum Symbol: "w" is 0,
// WILD_CARD, and "10" is 11, TEN. WILD_PAIR, 12, has no entry, because it exists only as an
// animation. "f" must stay at 1, which the rules hold as kFreespinSymbol.
constexpr const char* kSymbols[] = {"w", "f", "t", "h", "c", "b", "p", "a", "k", "q", "j", "10"};
// Same order as kSymbols, with one more at the end: "aniw2" at 12 for WILD_PAIR. A symbol put into
// one list has to go into the other and into the enum at the same place.
constexpr const char* kAnimations[] = {"aniw", "anif", "anit", "anih", "anic",  "anib", "anip",
                                       "ania", "anik", "aniq", "anij", "ani10", "aniw2"};
// The clips are found by their text, so a renamed clip needs the same change in the lookups below.
constexpr const char* kClips[] = {
    "spin",     "button",   "reela", "reelb",  "reelc", "reeld", "stopa2", "stopb2",   "stopc2",  "stopd2",
    "stope2",   "numstart", "num",   "numend", "fsa",   "fsb",   "fsc",    "fsd",      "fse",     "bigwin",
    "superwin", "megawin",  "intro", "bgm",    "fspop", "fsbgm", "fsget",  "bonuswin", "mermaid", "sreel"};
constexpr int kReelSounds[] = {FindSound(kClips, "reela"), FindSound(kClips, "reelb"),
                               FindSound(kClips, "reelc"), FindSound(kClips, "reeld")};

constexpr CountStyle::Step kSmallWins[] = {{1, 2}, {6, 4}, {8, 5}, {10, 6}}, kTotals[] = {{0, 5}};

// NameSounds comes first because it returns a whole style; the two fields set after it would
// otherwise be overwritten.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.reels = kReelSounds;
    // Matches the clips stopa2, stopb2, stopc2, stopd2 and stope2, one for each of the five reels.
    sounds.stops = FindSoundRow(kClips, "stop", "2");
    return sounds;
}

// Designated initializers have to follow the order in which the fields are declared, so a new
// choice goes where its struct has it, not at the end.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AtCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::Boxes},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::WithEachReel},
    .music = {.intro = IntroEnd::FirstSpin,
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

// Constant-initialised, like kReelSounds, so it can be read during the start-up of other files. It
// stands outside the unnamed namespace because the header declares it extern.
const int SND_BIGWILD = FindSound(kClips, "mermaid");

// The parts depend on one another. The special symbol is FREE, the same number 1 that the rules
// count for suspense. The height 164 occurs twice, in the reel base and in the size of the line
// boxes, so a change of one calls for a look at the other.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Orvani",
    .rules = MakeTitleRules<COrvaniResult>(kOrvaniTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cells = 9,
              .base = MakeReelBase(1800, 164, -162),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 1,
              .stopDelay = 0.4275f,
              .suspenseTime = 1.5f,
              .symbols = kSymbols,
              .depth = 3,
              .specialSymbol = FREE},
    .animations = {.templates = kAnimations,
                   .specialWin = "aniwin",
                   .specialGet = "anifs",
                   .losingAlpha = 1,
                   .awardGrey = 0.6f},
    // These ways are unbroken only when lines 8 to 10 run through the rows 22100, 00122 and 21110.
    .drawnLines = {.size = {178, 164},
                   .ways = PAYLINE_UTIL::kVelmoPaylines,
                   .atlas = "bwat",
                   .boxSprite = "b{0}",
                   .lineSprite = "l{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {15.2f, 15.3f, 19}, .totals = kTotals, .bigScoreY = -198},
    .panel = {.freespinsLeft = "PanelBetting/TextFreeCount2"},
    .background = "bg",
    .flameY = -195,
    .freespinShowTime = 3.5f,
};

}  // namespace orvani
