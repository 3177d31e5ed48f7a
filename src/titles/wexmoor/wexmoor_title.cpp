/*
 * Holds the data that makes the shared classic slot into Wexmoor: its pictures, clips, timing and
 * the choices between the kit's ways of behaving. The lists go by position, which must agree with
 * the symbol numbers in rules.h and with the rows of the pay board. The template argument in
 * kTitle ties the title to its rules and to the type of result that CWexmoorFGame reads.
 */
#include "titles/wexmoor/wexmoor_title.h"

#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/wexmoor/rules.h"

namespace wexmoor {

namespace {

// The position is the number the rules use: 8 is the wild, 9 the free-spin symbol and 10 the title
// symbol, as in CWexmoor5Result. The rows in pay_board.cpp follow the same order, so all three
// change together.
constexpr const char* kSymbols[] = {"Seven", "lemon",  "Bell",   "Watermelon", "bar_1",   "bar_2",
                                    "bar_3", "Cherry", "wild-1", "freespin",   "wexmoor5"};
// In the order of kSymbols, since CWexmoorFGame::ShowLine asks for an animation by the symbol's
// number: 8 in a cell plays "aniw".
constexpr const char* kAnimations[] = {"ani7",    "anil", "anibell", "aniwm", "anibar1", "anibar2",
                                       "anibar3", "anic", "aniw",    "anif",  "aniwex"};
constexpr const char* kClips[] = {"intro",    "bg",    "fsbgm",  "bigwin", "superwin", "megawin", "spin",
                                  "button",   "reel",  "stopa",  "stopb",  "stopc",    "stopd",   "stope",
                                  "numstart", "num",   "numend", "fsa",    "fsb",      "fsc",     "fsd",
                                  "fse",      "fsget", "jpa",    "jpb",    "jpc",      "jpd",     "jpe"};
// A single clip for all reels; MakeSounds has it loop.
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameClassicSounds(kClips, kReelSounds, "fs");
    // Set after NameClassicSounds, which fills in the whole style.
    sounds.reelsLoop = true;
    return sounds;
}

// The fields must be named in the order of their declaration, or the code does not compile, and a
// field left out keeps its default. Unlike the grid titles, this one copies no family's choices,
// so each departure from the defaults stands here. No lines are drawn, as CWexmoorFGame::ShowLine
// marks a win by animating its cells.
constexpr TitleChoices kChoices{
    .server = {.screens = AnswerScreens::Counted,
               .keys = SpinKeys::ReelCodeLast,
               .reelCode = ReelCodeReset::AboveCeiling},
    .scene = {.background = AppBackground::Shown, .overlay = SharedOverlay::PopupsAndStages},
    .reels = {.slowDown = SlowDown::Never,
              .firstStop = FirstStopSound::Always,
              .landings = LandingEffects::UntilLastStop,
              .lines = DrawnLines::None},
    .suspense = {.zoomBack = SuspenseZoomBack::AtCountEnd, .sound = SuspenseSound::Once},
    .music = {.intro = IntroEnd::FirstTry,
              .atReady = MusicAtReady::Resumes,
              .bigWin = BigWinMusic::ByStage,
              .bigWinFade = BigWinFade::AtPopupClose},
    .freespins = {.fade = AwardFade::Never,
                  .clip = AwardClip::None,
                  .music = FreespinMusic::AtPopupClose,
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
              .plate = FreespinPlate::Shown,
              .freespinSign = "ImageAutoFree",
              .payPages = "ImagePage{0}"},
};

}  // namespace

// The clips "jpa" to "jpe", one for each of five reels. They go by how many wild reels have
// stopped, not by which: wilds on reels 1 and 3 sound the first two.
const ReelSounds SND_WILDS = FindSoundRow(kClips, "jp");

// CWexmoor5Result must stay the type given to the rules, because the game asks for its result by
// that type. The special symbol is taken from the same struct, so it cannot drift from what the
// rules count for free spins. In suspenseFrame and payPages the {0} is a place for a number to be
// filled in.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Wexmoor",
    .rules = MakeTitleRules<CWexmoor5Result>(kWexmoorTables),
    .limits = kTenLineLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(1800, 120, -123),
              .bound = {.downBoundTime = 0.1f,
                        .downBoundDistance = 30,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.65f,
              .stopDelay = 0.33f,
              .suspenseTime = 0.975f,
              .suspenseFrame = "ReelShadow/sreel{0}",
              .framedReels = 2,
              .atlas = "bgat",
              .symbols = kSymbols,
              .specialSymbol = CWexmoor5Result::kFreespin},
    .animations = {.templates = kAnimations, .specialWin = nullptr, .awardGrey = 0.6f},
    .sounds = MakeSounds(),
    .count = {.small = kTwentyLineCounts,
              .stages = {8.5f, 8.7f, 7.5f},
              .totals = kTwentyLineTotals,
              .bigScoreY = -198},
    .meters = kMeters,
    .background = "",
    .ground = "reelbg",
    .freeGround = "freebg",
    .flameY = -173.5f,
    .freespinShowTime = 2,
};

}  // namespace wexmoor
