/*
 * Holds the constant data of the machine, from symbols and sounds to timing, panel paths and
 * jackpot meters, gathered in kTitle. The small tables above it are its parts, and the sound
 * constants between them are used by CKesmoGame. Symbols and their animations are matched by
 * position, sounds by name.
 */
#include "titles/kesmo/kesmo_title.h"

#include "titles/kesmo/rules.h"
#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"

namespace kesmo {

namespace {

// The position in this table is the number of the symbol, so reordering it would change the
// picture of each symbol moved.
constexpr const char* kSymbols[] = {"sw",  "sf", "sp3", "sp2", "sp1", "sb3", "sb2",
                                    "sb1", "sa", "sk",  "sq",  "sj",  "st"};
// The first 13 follow the symbols; the three behind them have no symbol of their own. Position 1
// holds "af3", the animation that belongs to the symbol "sf", while "af1" and "af2" stand at 14
// and 15. New ones belong at the end, so that these numbers stay.
constexpr const char* kAnimations[] = {"aw", "af3", "ap3", "ap2", "ap1", "ab3", "ab2", "ab1",
                                       "aa", "ak",  "aq",  "aj",  "at",  "aws", "af1", "af2"};
// Some names form rows by their last letter, such as "jpa" to "jpe". FindSoundRow takes such a row
// by its common beginning, so a renamed clip would drop out of it.
constexpr const char* kClips[] = {
    "spin",     "button",  "reel",    "sreel", "stopa",    "stopb",     "stopc", "stopd",  "stope",
    "numstart", "num",     "numstop", "seven", "fsa",      "fsb",       "fsc",   "fstopa", "fstopb",
    "fstopc",   "fstopd",  "fstope",  "jpa",   "jpb",      "jpc",       "jpd",   "jpe",    "bigwin",
    "superwin", "megawin", "fsbgm",   "fspop", "bonuswin", "bonuswinum"};
// The same clip as SND_REEL, which ReleaseReel stops. If another is chosen here, that constant has
// to follow, or the wrong sound is stopped.
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

constexpr CountStyle::Step kSmallWins[] = {{1, 1},    {2, 2}, {3, 2.5f}, {4, 3},
                                           {5, 3.5f}, {6, 4}, {7, 4.5f}, {10, 6}};
constexpr CountStyle::Step kTotals[] = {{5, 2},    {10, 5},   {15, 7},  {20, 10}, {30, 12},
                                        {50, 13},  {60, 14},  {70, 15}, {80, 16}, {90, 17},
                                        {100, 18}, {200, 19}, {0, 20}};

// The number beside a path is not its position: "mjackpot" comes last but has 0, and the other
// four count from 1.
constexpr JackpotMeter kMeters[] = {{"scale/Top/6jackpot", 1},
                                    {"scale/Top/7jackpot", 2},
                                    {"scale/Top/8jackpot", 3},
                                    {"scale/Top/9jackpot", 4},
                                    {"scale/Top/mjackpot", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    // Set after NameSounds, which builds the whole structure. The array stands at namespace scope,
    // so it lives as long as the program and can be referred to without a copy.
    sounds.reels = kReelSounds;
    return sounds;
}

// Written out in full rather than built on a set from the kit. A field that is not named keeps the
// default of its type, and the names must follow the order of declaration, as designated
// initializers require. `DrawnLines::Ready` goes with the path `drawnLines.ready` in kTitle, where
// the lines are objects that already stand in the scene.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::Popups},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::Ready},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::AgainWhenEnded},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtCountEnd},
    .freespins = {.fade = AwardFade::AtPopup,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .startSound = CountStartSound::RingsOut,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::UnlessLastWinWasBig,
              .number = BigNumber::Plain,
              .firstNumber = FirstNumber::Plain},
    .panel = {.spinSound = SpinSound::WithEverySpin,
              .collectSound = CollectSound::OnRelease,
              .betSound = BetSound::OnChange,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .goVipTip = GoVipTip::RunsOut,
              .jackpotHold = JackpotHold::UnlessMaxBet,
              .plate = FreespinPlate::None,
              .freespinSign = "",
              .payPages = "ImagePage{0}"},
};

}  // namespace

const int SND_REEL = FindSound(kClips, "reel"), SND_SEVEN = FindSound(kClips, "seven");
// OnSpinDone steps through this row, one sound for each reel that shows a wild, and BeforeSpin
// goes back to its start.
const ReelSounds SND_WILDS = FindSoundRow(kClips, "jp");

// The rules are made for CKesmoResult, the type that CKesmoGame asks for in GetResult, so both
// must change together. The two framed reels agree with kFirstSuspenseReel: of five reels, those
// numbered 3 and 4 remain from there on. The paths are looked up by name, most of them below
// "scale", so a renamed object in the template has to be renamed here too.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "kesmo",
    .rules = MakeTitleRules<CKesmoResult>(kKesmoTables),
    .emptyCells = true,
    .limits = kThirtyLineLimits,
    .choices = kChoices,
    .reels = {.cellPath = "scale/Mask/sym{0}{1}",
              .cells = 7,
              .base = MakeReelBase(1750, 76, -76),
              .bound = {.upBoundTime = 0.15f,
                        .upBoundDistance = 20,
                        .downBoundTime = 0.22f,
                        .downBoundDistance = 6},
              .jumps = true,
              .firstStop = 0.85f,
              .stopDelay = 0.55f,
              .suspenseTime = 1.275f,
              .suspenseZoomBack = 1,
              .suspenseFrame = "scale/sreel{0}",
              .framedReels = 2,
              .atlas = "aniat1",
              .symbols = kSymbols,
              .depth = 3,
              .specialSymbol = FREE},
    .animations = {.parent = "scale", .templates = kAnimations, .specialWin = nullptr},
    .drawnLines = {.ready = "scale/payline/p{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {8, 8, 16}, .totals = kTotals, .bigScoreY = -180},
    .panel = {.root = "scale/PanelBetting",
              .info = "ButtonPaytable",
              .collect = "ButtonSkip",
              .maxBet = "",
              .lobby = "ButtonLobby",
              .totalBet = "TextTotalbet",
              .lineBet = "TextBet",
              .namesBet = true,
              .money = "{0:n0}",
              .autoCount = "",
              .freespinBoard = "scale/MiniBoard/free",
              .freespinsLeft = "scale/MiniBoard/free/text"},
    .meters = kMeters,
    .background = "nbg",
    .flameY = -157,
    .bigCoinsDelay = 0.8f,
};

}  // namespace kesmo
