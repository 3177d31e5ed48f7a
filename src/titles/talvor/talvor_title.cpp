/*
 * Describes one machine as data: bet limits, the names of pictures, animations and clips, and the
 * kTitle record that gathers them with the rules. The game class hands kTitle to its base and to
 * RegisterSlot, and plays the SND_ numbers, which are looked up by clip name in kClips.
 */
#include "titles/talvor/talvor_title.h"

#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/threereel/three_reel_choices.h"
#include "titles/talvor/rules.h"

namespace talvor {

namespace {

// The first numbers rise, and the step with 0 closes the list.
constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},   {15, 200'000},    {20, 400'000},
                                            {30, 1'200'000}, {40, 2'000'000},  {45, 4'000'000},
                                            {50, 8'000'000}, {70, 12'000'000}, {0, 20'000'000}};
constexpr BetLimits::Step kVipLimits[] = {{2, 100'000},    {3, 400'000},    {4, 1'200'000},
                                          {5, 12'000'000}, {9, 20'000'000}, {0, 100'000}};

// The position is the symbol's number in CTalvorResult: "sc" at 0 is kCherry, "s7" at 4 is kSeven
// and "stalvor" at 5 is kTalvor. kAnimations keeps the same order, so a move in one list needs the
// same move in the other and in those constants.
constexpr const char* kSymbols[] = {"sc", "sb1", "sb2", "sb3", "s7", "stalvor"};
constexpr const char* kAnimations[] = {"ac", "ab1", "ab2", "ab3", "a7", "ab"};
constexpr const char* kClips[] = {"spin",    "autospin", "button", "reel",   "stopa",   "stopb",
                                  "stopc",   "numstart", "numend", "num",    "talvora", "talvorb",
                                  "talvorc", "whspin",   "whget",  "bg",     "bigwin",  "superwin",
                                  "megawin", "jpget",    "sevena", "sevenb", "sevenc"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot", 0}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameClassicSounds(kClips, kReelSounds, "seven");
    sounds.reelsLoop = true;
    return sounds;
}

// Starts from a copy of the shared three-reel choices and changes just the music of big wins, so
// an edit to kThreeReelChoices reaches this machine as well.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kThreeReelChoices;
    choices.music.bigWin = BigWinMusic::FinalStage;
    choices.music.bigWinFade = BigWinFade::AtSkippedCountEnd;
    return choices;
}();

}  // namespace

// Constants at namespace scope are private to their file by default; the extern declarations in
// talvor_title.h let the game class link to these.
const int SND_WHEEL = FindSound(kClips, "whspin"), SND_WHEEL_STOP = FindSound(kClips, "whget"),
          SND_JACKPOT = FindSound(kClips, "jpget");
const ReelSounds SND_TALVORS = FindSoundRow(kClips, "talvor"), SND_SEVENS = FindSoundRow(kClips, "seven");

// Designated initializers must follow the order in which the fields are declared, so a new entry
// can't go just anywhere.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "talvor",
    .rules = MakeTitleRules<CTalvorResult>(kTalvorTables),
    .anySymbol = true,
    .limits = {.levels = kLevelLimits, .vipLevels = kVipLimits, .vipLounge = 100'000'000},
    .choices = kChoices,
    .reels = {.reels = kThreeReels,
              .cells = 7,
              .base = {.moveSpeed = 2200,
                       .stepHeight = 129,
                       .bottomLimit = -131,
                       .bottomLimit2 = -196,
                       .bottomOutsidePos = -325},
              .bound = {.downBoundTime = 0.25f,
                        .downBoundDistance = 30,
                        .downBoundType = ReelBound::DOWN_BOUND_SPRING,
                        .bouncyMode = 1},
              .firstStop = 0.6f,
              .stopDelay = 0.35f,
              .suspenseTime = 1.4f,
              .atlas = "aniat1",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 1},
    .sounds = MakeSounds(),
    .count = {.small = kTenLineCounts, .stages = {9.14f, 9.14f, 9.15f}, .bigScoreY = -180},
    .panel = {.namesBet = true},
    .meters = kMeters,
    .background = "",
    .flameY = -156.5f,
    .bigCoinsDelay = 0.8f,
};

}  // namespace talvor
