/*
 * Describes Vossel to the shared slot code as constant data, much of it taken from the values
 * common to the points games, such as limits, counts and server choices. What is its own are the
 * names of symbols, animations and clips, the jackpot meters and the measures of the reels. kTitle
 * gathers these for the game and its registration. Sounds are found by name, symbols by their
 * position.
 */
#include "titles/vossel/vossel_title.h"

#include "titles/kit/points/points_choices.h"
#include "titles/kit/sound_names.h"

namespace vossel {

namespace {

// The symbols, then their dimmed forms.
constexpr const char* kSymbols[] = {"f",   "7",  "b",  "b3", "b2",  "b1",  "g",   "r",   "c",
                                    "t1",  "t2", "t3", "w",  "fd",  "7d",  "bd",  "b3d", "b2d",
                                    "b1d", "gd", "rd", "cd", "t1d", "t2d", "t3d", "wd"};
// Thirteen names in the order of the first half of kSymbols. The dimmed forms follow there in that
// order too, so "t1" at 9 has "t1d" at 9 + 13 = 22, and PointsScreen::kSymbols has to be that 13.
constexpr const char* kAnimations[] = {"fani", "7ani", "bani",  "b3ani", "b2ani", "b1ani", "gani",
                                       "rani", "cani", "t1ani", "t2ani", "t3ani", "wani"};
constexpr const char* kClips[] = {"spin",     "button",   "stopa",   "stopb", "stopc", "stopd", "stope",
                                  "numstart", "num",      "numend",  "sreel", "jpa",   "jpb",   "jpc",
                                  "jpd",      "jpe",      "jpget",   "fsa",   "fsb",   "fsc",   "fsget",
                                  "bigwin",   "superwin", "megawin", "fsbgm", "fspop", "fsend", "bgm"};

// Nine points stand at 0 and five to eight at 1 to 4. The numbers therefore don't follow the order
// of the lines, and sorting them by points would be a mistake only if the pairs were torn apart.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot5", 1},
                                    {"PanelBetting/TextJackpot6", 2},
                                    {"PanelBetting/TextJackpot7", 3},
                                    {"PanelBetting/TextJackpot8", 4},
                                    {"PanelBetting/TextJackpot9", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    // Set after NameSounds, whose result would otherwise overwrite it.
    sounds.totalWin = FindSound(kClips, "fsend");
    return sounds;
}

// The fields must keep the order of their declaration, as designated initializers require. Server,
// count and panel come from the shared points choices, so a change there reaches Vossel as well.
constexpr TitleChoices kChoices{
    .server = kPointsServer,
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::None},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::LinesOnly},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::AgainWhenEnded},
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::AtPopup,
                  .clip = AwardClip::Looped,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = kPointsCount,
    .panel = MakePointsPanel(BetButtons::MinusPlus, "ImageFreespin"),
};

}  // namespace

const int SND_JP_WIN = FindSound(kClips, "jpget");
// The clips "jpa" to "jpe", which CVosselGame plays in turn: the index moves on with each greeting
// and not with the number of the reel.
const ReelSounds SND_INSTRUMENTS = FindSoundRow(kClips, "jp");

// The symbols and the drawn lines name the same atlas, "uiat", so renaming it means changing both
// places. The free-spin symbol is set as the special one, which has its own winning animation
// "p2".
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Vossel",
    .rules = MakeTitleRules<PointsScreen>(kPointsTables),
    .limits = kPointsLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(2000, 141, -141),
              .bound = {.upBoundTime = 0.15f,
                        .upBoundDistance = 20,
                        .downBoundTime = 0.15f,
                        .downBoundDistance = 50,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .jumps = true,
              .firstStop = 0.6f,
              .suspenseTime = 0.9f,
              .suspenseZoomBack = 1,
              .suspenseFrame = "sreel{0}",
              .framedReels = 2,
              .atlas = "uiat",
              .symbols = kSymbols,
              .specialSymbol = PointsScreen::kFreespinSymbol},
    .animations = {.templates = kAnimations,
                   .specialWin = "p2",
                   .losingAlpha = 1,
                   .dimmedForm = PointsScreen::kSymbols},
    .drawnLines = {.size = {151, 151}, .atlas = "uiat", .lineSprite = "l{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kTenLineCounts,
              .stages = {14.8f, 15.4f, 15.4f},
              .totals = kPointsTotals,
              .bigScoreY = -180},
    .panel = {.namesBet = true},
    .meters = kMeters,
    .background = "",
    .flameY = -157,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 3.333333f,
};

}  // namespace vossel
