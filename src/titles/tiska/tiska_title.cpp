#include "titles/tiska/tiska_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/tiska/rules.h"

namespace tiska {

namespace {

constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 500'000},
                                            {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                            {70, 10'000'000}, {0, 20'000'000}};
constexpr BetLimits::Step kVipLimits[] = {{2, 100'000},    {3, 500'000},    {4, 1'000'000},
                                          {5, 10'000'000}, {9, 20'000'000}, {0, 100'000}};

constexpr const char* kSymbols[] = {"ssp", "s7", "sb3", "sb2", "sb1", "ss", "sh", "sc", "sd"};
constexpr const char* kAnimations[] = {"asp", "a7", "ab3", "ab2",  "ab1",    "as",
                                       "ah",  "ac", "ad",  "aspf", "aspfree"};
constexpr const char* kClips[] = {
    "spin",     "button",  "stop",   "sget",   "bget",   "num",       "numstop",   "sreel", "tiskaa",
    "tiskab",   "tiskac",  "tiskad", "tiskae", "btiska", "btiskaget", "intro",     "bgm",   "bigwin",
    "superwin", "megawin", "fsget",  "fspop",  "fsbgm",  "bonuswin",  "bonuswinum"};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}};
constexpr CountStyle::Step kTotals[] = {{3, 2}, {5, 4}, {7, 5}, {10, 6}, {0, 8}};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/Jackpot", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    for (int reel = 0; reel < 5; reel++)
        sounds.stops[size_t(reel)] = FindSound(kClips, "stop");
    sounds.greetings = FindSoundRow(kClips, "tiska");
    sounds.countStart = FindSound(kClips, "sget");
    sounds.longCountStart = FindSound(kClips, "bget");
    sounds.freespinCountStart = FindSound(kClips, "btiskaget");
    return sounds;
}

constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeSecond,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Hidden, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilWinShown,
              .lines = DrawnLines::Boxes},
    .suspense = {.zoomBack = SuspenseZoomBack::AtLastStop, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::FirstTry,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtCountEnd},
    .freespins = {.fade = AwardFade::AtAward,
                  .clip = AwardClip::Once,
                  .music = FreespinMusic::AtPopupClose,
                  .counted = FreespinCount::AfterFeature},
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Looped,
              .endSound = CountEndSound::AfterEveryWin,
              .totalShower = TotalShower::Always,
              .number = BigNumber::Plain},
    .panel = {.spinSound = SpinSound::WithEverySpin,
              .collectSound = CollectSound::OnPress,
              .betSound = BetSound::OnEveryClick,
              .maxBet = MaxBetInSpin::Greyed,
              .betButtons = BetButtons::DownUp,
              .plate = FreespinPlate::None,
              .freespinSign = "ImageAutoFreespin",
              .payPages = "Image{0}"},
};

}  // namespace

const int SND_HELD = FindSound(kClips, "btiska");

const SlotTitleData kTitle{
    .gameCode = 20,
    .machineTemplate = "tiska",
    .lines = kTiskaLines,
    .rules = MakeTitleRules<CTiskaResult>(kTiskaTables, kTiskaValues),
    .limits = {.levels = kLevelLimits, .vipLevels = kVipLimits, .vipLounge = 500'000'000},
    .choices = kChoices,
    .reels = {.base = MakeReelBase(1900, 155, -155),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.65f,
              .stopDelay = 0.36f,
              .suspenseTime = 1.3f,
              .suspenseFrame = "re{1}",
              .framedReels = 3,
              .atlas = "bgat",
              .symbols = kSymbols,
              .specialSymbol = CTiskaResult::kSpecialSymbol,
              .heldMark = "ssp{0}",
              .cellX = {-339.5f, -169.5f, 0.5f, 170.5f, 339.5f},
              .cellY = {92, -63, -218}},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .awardAnimation = FROG_AWARDS,
                   .losingAlpha = 1},
    .drawnLines = {.size = {155, 155}},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {9.6f, 9.59f, 14.4f}, .totals = kTotals, .bigScoreY = -180},
    .meters = kMeters,
    .background = "nbg",
    .flameY = -156.7f,
    .freespinShowTime = 2,
};

}  // namespace tiska
