#include "titles/vossel/vossel_title.h"

#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/vossel/rules.h"

namespace vossel {

namespace {

constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},   {15, 250'000},    {20, 300'000},
                                            {30, 1'000'000}, {40, 2'500'000},  {45, 5'000'000},
                                            {50, 7'500'000}, {70, 10'000'000}, {0, 25'000'000}};
constexpr BetLimits::Step kVipLimits[] = {{2, 100'000},    {3, 300'000},    {4, 1'000'000},
                                          {5, 10'000'000}, {9, 25'000'000}, {0, 100'000}};

constexpr const char* kSymbols[] = {"f", "7", "b", "b3", "b2", "b1", "g", "r", "c", "t1", "t2", "t3", "w"};
constexpr const char* kAnimations[] = {"fani", "7ani", "bani",  "b3ani", "b2ani", "b1ani", "gani",
                                       "rani", "cani", "t1ani", "t2ani", "t3ani", "wani"};
constexpr const char* kClips[] = {"spin",     "button",   "stopa",   "stopb", "stopc", "stopd", "stope",
                                  "numstart", "num",      "numend",  "sreel", "jpa",   "jpb",   "jpc",
                                  "jpd",      "jpe",      "jpget",   "fsa",   "fsb",   "fsc",   "fsget",
                                  "bigwin",   "superwin", "megawin", "fsbgm", "fspop", "fsend", "bgm"};

constexpr CountStyle::Step kTotals[] = {{5, 0.5f}, {10, 3},   {15, 5},  {20, 10}, {30, 12},
                                        {50, 13},  {60, 14},  {70, 15}, {80, 16}, {90, 17},
                                        {100, 18}, {200, 19}, {0, 20}};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot5", 1},
                                    {"PanelBetting/TextJackpot6", 2},
                                    {"PanelBetting/TextJackpot7", 3},
                                    {"PanelBetting/TextJackpot8", 4},
                                    {"PanelBetting/TextJackpot9", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.totalWin = FindSound(kClips, "fsend");
    return sounds;
}

constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::One,
               .keys = SpinKeys::OwnKeysLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::None},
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
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .endSound = CountEndSound::NotAfterBigWins,
              .totalShower = TotalShower::Always,
              .number = BigNumber::Plain},
    .panel = {.spinSound = SpinSound::WithEverySpin,
              .collectSound = CollectSound::OnRelease,
              .betSound = BetSound::StepsOnChange,
              .maxBet = MaxBetInSpin::Unchanged,
              .betButtons = BetButtons::MinusPlus,
              .plate = FreespinPlate::None,
              .freespinSign = "ImageFreespin",
              .payPages = "Image{0}"},
};

}  // namespace

const int SND_JP_WIN = FindSound(kClips, "jpget");
const ReelSounds SND_INSTRUMENTS = FindSoundRow(kClips, "jp");

const SlotTitleData kTitle{
    .gameCode = 7,
    .machineTemplate = "Vossel",
    .lines = kVosselLines,
    .rules = MakeTitleRules<CVosselResult>(kVosselTables, kClassicValues),
    .limits = {.levels = kLevelLimits, .vipLevels = kVipLimits, .vipLounge = 500'000'000},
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
              .specialSymbol = CVosselResult::kFreespinSymbol,
              .cellX = {-366, -184, 0, 184, 366},
              .cellY = {64, -77, -218}},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .losingAlpha = 1, .losingGrey = 0.42f},
    .drawnLines = {.size = {176, 138}},
    .sounds = MakeSounds(),
    .count = {.small = kTenLineCounts, .stages = {14.8f, 15.4f, 15.4f}, .totals = kTotals, .bigScoreY = -180},
    .panel = {.namesBet = true},
    .meters = kMeters,
    .background = "bg",
    .flameY = -157,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 3.333f,
};

}  // namespace vossel
