/*
 * Gathers the constants that make the shared three-reel machine into this one. A symbol's number
 * is its place in kSymbols and in kAnimations, so the two lists must keep the same order, while
 * sounds are looked up by clip name. kTitle ties them to the result type and the table format from
 * the rules.
 */
#include "titles/mirtago/mirtago_title.h"

#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/threereel/three_reel_choices.h"
#include "titles/mirtago/rules.h"

namespace mirtago {

namespace {

// The first values rise from 10 to 70, but the last entry has 0 there beside the highest limit, so
// sorting by them would break the order of the limits.
constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 500'000},
                                            {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                            {70, 10'000'000}, {0, 20'000'000}};

// The multipliers take places 7 to 10, and CMirtagoResult::kFirstMultiplier counts on it: a symbol
// put in before them shifts that constant too.
constexpr const char* kSymbols[] = {"symr7",   "symb7", "symg7", "symbar7", "symbar3", "symbar2",
                                    "symbar1", "sym2x", "sym3x", "sym4x",   "sym5x"};
constexpr const char* kAnimations[] = {"anir7",   "anib7", "anig7", "anibar7", "anibar3", "anibar2",
                                       "anibar1", "ani2x", "ani3x", "ani4x",   "ani5x"};
constexpr const char* kClips[] = {"spin",  "reel",    "stopa",   "stopb",    "stopc",  "numstart", "numstop",
                                  "num",   "button",  "betdown", "betup",    "bg",     "multa",    "multb",
                                  "multc", "multget", "bigwin",  "superwin", "megawin"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

// A changed copy of the shared choices: what isn't set here follows kThreeReelChoices.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kThreeReelChoices;
    choices.server.keys = SpinKeys::ReelCodeLast;
    return choices;
}();

}  // namespace

const int SND_MULTY_WIN = FindSound(kClips, "multget");

// The three bottom positions of the reels are -1, -1.5 and -2 times stepHeight (300), so they
// belong together with it when the size changes.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Mirtago",
    .rules = MakeTitleRules<CMirtagoResult>(kMirtagoTables),
    .emptyCells = true,
    .limits = {.levels = kLevelLimits, .vipLevels = kCommonVipLimits, .vipLounge = 100'000'000},
    .choices = kChoices,
    .reels = {.reels = kThreeReels,
              .cells = 7,
              .base = {.moveSpeed = 3200,
                       .stepHeight = 300,
                       .bottomLimit = -300,
                       .bottomLimit2 = -450,
                       .bottomOutsidePos = -600},
              .bound = {.downBoundTime = 0.3f,
                        .downBoundDistance = 25,
                        .downBoundType = ReelBound::DOWN_BOUND_SPRING,
                        .bouncyMode = 1},
              .firstStop = 0.3f,
              .stopDelay = 0.3f,
              .suspenseTime = 1.2f,
              .atlas = "symbols",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 1},
    .sounds = NameClassicSounds(kClips, kReelSounds, "mult"),
    .count = {.small = kTenLineCounts, .stages = {7.7f, 7.7f, 12}, .bigScoreY = -204},
    .panel = {.root = "Betting"},
    .background = "",
    .flameY = -146,
    .bigCoinsDelay = 0.8f,
};

}  // namespace mirtago
