/*
 * Builds the data from which the shared slot kit runs Carvello. The name tables come first, since
 * reel sounds and effects are looked up by name in kClips. MakeSounds and kChoices then settle
 * what is heard and how the machine behaves, and kTitle gathers it all with the reel, count and
 * panel settings. Rules, limits and totals are the shared ones of the points titles, so a change
 * to those reaches beyond this machine.
 */
#include "titles/carvello/carvello_title.h"

#include "titles/kit/points/points_choices.h"
#include "titles/kit/sound_names.h"

namespace carvello {

namespace {

// The symbols, then the lit forms of the free-spin symbol and of the masks.
constexpr const char* kSymbols[] = {"f",  "7",  "b",  "bar3", "bar2", "bar1", "p",   "l",  "c",
                                    "r1", "r2", "r3", "w",    "fw",   "r1w",  "r2w", "r3w"};
// These 13 follow the first 13 symbols in order, f to anipf up to w to anipw. The lit forms come
// after that, at 13 to 16, and have no entry here. Their distance differs: a mask lies five before
// its lit form (r1 at 9, r1w at 14), but f at 0 has its own at 13.
constexpr const char* kAnimations[] = {"anipf", "anip7", "anipb",  "anipb3", "anipb2", "anipb1", "anipp",
                                       "anipl", "anipc", "anipr1", "anipr2", "anipr3", "anipw"};
// Sounds are found by these names, so a renamed clip must also be renamed in each FindSound call
// below.
constexpr const char* kClips[] = {"reel",   "spin",     "button",  "numstart", "num",   "numstop",  "sreel",
                                  "stopa",  "stopb",    "stopc",   "stopd",    "stope", "fstopa",   "fstopb",
                                  "fstopc", "fstopd",   "fstope",  "carvello", "fsa",   "fsb",      "fsc",
                                  "bigwin", "superwin", "megawin", "fstart",   "fsbgm", "bonuswin", "intro"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

// The number is not the place in the list: TextJp5 to TextJp8 take 1 to 4, and TextJp9, the last,
// takes 0.
constexpr JackpotMeter kMeters[] = {{"PanelJackpot/TextJp5", 1},
                                    {"PanelJackpot/TextJp6", 2},
                                    {"PanelJackpot/TextJp7", 3},
                                    {"PanelJackpot/TextJp8", 4},
                                    {"PanelJackpot/TextJp9", 0}};

// NameSounds makes the whole style, so it has to run first; the two sounds set after it are this
// title's own.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.reels = kReelSounds;
    sounds.freespinPopup = FindSound(kClips, "fstart");
    return sounds;
}

// Here too the initializers must keep the order in which the struct declares its members.
// IntroEnd::FirstSpin goes with the intro clip in kClips.
constexpr TitleChoices kChoices{
    .server = kPointsServer,
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::WithEachReel},
    .music = {.intro = IntroEnd::FirstSpin,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::Never,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = kPointsCount,
    .panel = MakePointsPanel(BetButtons::DownUp, "ButtonAutoFreespin"),
};

}  // namespace

// The extern declaration in the header gives this constant external linkage. Without it, a const
// at namespace scope would be visible in this source alone.
const int SND_CARVELLO = FindSound(kClips, "carvello");

// A member that is not named here keeps its default. In the texts with {0}, that mark is the place
// for a number.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Carvello",
    .rules = MakeTitleRules<PointsScreen>(kPointsTables),
    .limits = kPointsLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(1750, 75, -75),
              .bound = {.upBoundTime = 0.15f,
                        .upBoundDistance = 20,
                        .downBoundTime = 0.22f,
                        .downBoundDistance = 6,
                        .downBoundType = ReelBound::DOWN_BOUND_SPRING},
              .jumps = true,
              .firstStop = 0.85f,
              .stopDelay = 0.55f,
              .suspenseTime = 1.275f,
              .suspenseZoom = {1.2f, 76, 2.5f},
              .suspenseZoomBack = 1,
              .suspenseFrame = "sreel{0}",
              .framedReels = 2,
              .atlas = "symbols",
              .symbols = kSymbols},
    .animations = {.parent = "Wins", .templates = kAnimations, .specialWin = "ani2"},
    .sounds = MakeSounds(),
    .count = {.small = kTenLineCounts, .stages = {9.2f, 9.1f, 8}, .totals = kPointsTotals, .bigScoreY = -148},
    .panel = {.totalBet = "TextBet2",
              .lineBet = "TextBet",
              .namesBet = true,
              .money = "{0:n0}",
              .freespinBoard = "PanelBetting/TextFREEGAMES",
              .freespinsLeft = "PanelBetting/TextFreeCount"},
    .meters = kMeters,
    .background = "",
    .freeGround = "BG/board_mimi_bg",
    .flameY = -181,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 1.533f,
};

}  // namespace carvello
