/*
 * Describes Ulmara to the shared slot code as constant data: bet limits, names of symbols and
 * clips, choices of behaviour and the measures of the reels. The tables are built first and
 * gathered in kTitle, which the game passes to its base class and to the registration. Clips are
 * looked up by name in kClips, so the sounds in the header follow that table when its order
 * changes. Symbols, by contrast, go by position, and their tables must keep the same order.
 */
#include "titles/ulmara/ulmara_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/sound_names.h"
#include "titles/ulmara/rules.h"

namespace ulmara {

namespace {

constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 500'000},
                                            {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                            {70, 10'000'000}, {0, 20'000'000}};

// The symbols, then the same without their light.
constexpr const char* kSymbols[] = {"s7", "sb", "sm", "sbe", "sg", "swm", "sc", "sr", "so", "sp",
                                    "b7", "bb", "bm", "bbe", "bg", "bwm", "bc", "br", "bo", "bp"};
// One for each of the first ten names in kSymbols and in the same order, since a symbol's number
// is its place in both. A new symbol needs an entry here, two in kSymbols and a higher
// kSymbolCount.
constexpr const char* kAnimations[] = {"a7", "ab", "am", "abe", "ag", "awm", "ac", "ar", "ao", "ap"};
constexpr const char* kClips[] = {"spin",     "button",   "reel",    "stopa",     "stopb",    "stopc",
                                  "stopd",    "stope",    "num",     "numstop",   "numstart", "bigwin",
                                  "superwin", "megawin",  "rebgm",   "multbgm",   "go",       "high3",
                                  "high4",    "high5",    "restart", "multstart", "reblocks", "rewin",
                                  "relose",   "refinish", "retotal", "retail"};
// A single clip serves the reels; MakeSounds sets it to loop.
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

constexpr CountStyle::Step kSmallWins[] = {{1, 1}, {6, 2}, {8, 4}, {10, 5}};
constexpr CountStyle::Step kTotals[] = {{5, 4}, {10, 5}, {50, 6}, {100, 7}, {0, 8}};

constexpr SoundStyle MakeSounds() {
    // The common names are filled in first and the fields below set afterwards; the other way
    // round this assignment would wipe them out.
    SoundStyle sounds = NameSounds(kClips);
    sounds.reels = kReelSounds;
    sounds.reelsLoop = true;
    sounds.totalCount = FindSound(kClips, "retotal");
    return sounds;
}

// The record holds two values for each repeat, so kTitle passes 2 * 100 = 200 to MakeTitleRules.
constexpr int kMostRepeats = 100;  // no series of them is nearly as long

// Designated initializers must follow the order in which the fields are declared, here and in the
// nested groups, or the code doesn't compile. Suspense and free spins are switched off as the
// rules have neither free spins nor wilds.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::One,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = kWithoutSuspense,
    .music = {.intro = IntroEnd::NoIntro,
              .atReady = MusicAtReady::StaysOff,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = kWithoutFreespins,
    .count = {.sound = CountSound::Looped,
              .totalSound = CountSound::Once,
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
              .freespinSign = "",
              .payPages = "ImagePage{0}"},
};

}  // namespace

// Indexed by reel from 0, so "high3" belongs to reel 2, the earliest on which three equal symbols
// from the left can be complete.
const std::array<int, 5> SND_HIGH{0, 0, FindSound(kClips, "high3"), FindSound(kClips, "high4"),
                                  FindSound(kClips, "high5")};
// The header declares these extern, and that gives them external linkage; a const at namespace
// scope would otherwise be local to this file, and the game wouldn't link.
const int SND_REPEAT_MUSIC = FindSound(kClips, "rebgm"), SND_WHEEL_MUSIC = FindSound(kClips, "multbgm"),
          SND_WHEEL_START = FindSound(kClips, "multstart"), SND_REPEAT = FindSound(kClips, "restart"),
          SND_GO = FindSound(kClips, "go"), SND_STEP = FindSound(kClips, "reblocks"),
          SND_STOP_WIN = FindSound(kClips, "rewin"), SND_STOP_LOSE = FindSound(kClips, "relose"),
          SND_FINISH = FindSound(kClips, "refinish"), SND_LONGER = FindSound(kClips, "retail");

// The dimmed form of a symbol lies kSymbolCount places further on in kSymbols: symbol 3, "sbe",
// has "bbe" at 3 + 10 = 13.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Ulmara",
    .rules = MakeTitleRules<CUlmaraResult>(kUlmaraTables, 2 * kMostRepeats),
    .limits = {.levels = kLevelLimits, .vipLevels = kCommonVipLimits, .vipLounge = 100'000'000},
    .choices = kChoices,
    .reels = {.base = MakeReelBase(1600, 135, -130),
              .bound = {.downBoundTime = 0.15f,
                        .downBoundDistance = 20,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 1,
              .stopDelay = 0.3025f,
              .atlas = "aniat1",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 1, .dimmedForm = kSymbolCount},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins, .stages = {9.2f, 9.1f, 8}, .totals = kTotals, .bigScoreY = -271},
    .panel = {.autoCount = "", .bonusWin = "TextRepeat", .bonusTotal = "TextRepeatTotal"},
    .background = "",
    .flameY = -251,
    .autoDelay = 1,
};

}  // namespace ulmara
