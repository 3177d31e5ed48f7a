/*
 * Holds the data of Fostrel and registers it with the classic family's machine. Names of sprites,
 * animations and clips stand in arrays whose order gives them their numbers, and kTitle gathers
 * them with limits, timings and choices. The rules come in through MakeTitleRules, which ties
 * CFostrelResult to the table format.
 */
#include "titles/fostrel/rules.h"
#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/classic/fruit_choices.h"
#include "titles/kit/register_slot.h"

namespace fostrel {

namespace {

// The symbols in the order of the rows of score.txt, then their dimmed forms.
constexpr const char* kSymbols[] = {"s7",  "sw",  "sk",  "sb",  "sg",  "sa",  "sc",  "sl",
                                    "s7b", "swb", "skb", "sbb", "sgb", "sab", "scb", "slb"};
// In the order of the first eight of kSymbols, so one number finds both the symbol and its
// animation.
constexpr const char* kAnimations[] = {"a7", "aw", "ak", "ab", "ag", "aa", "ac", "al"};
constexpr const char* kClips[] = {"bg",     "spin",   "reel",     "stopa",  "stopb",    "stopc",
                                  "stopd",  "stope",  "button",   "bigwin", "superwin", "megawin",
                                  "num",    "numend", "numstart", "sevena", "sevenb",   "sevenc",
                                  "sevend", "sevene", "autospin"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

// Starts from the choices of the fruit machines; only what differs is set.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kFruitChoices;
    choices.reels.lines = DrawnLines::Boxes;
    choices.panel.spinSound = SpinSound::WithPlayersSpin;
    choices.panel.betButtons = BetButtons::MinusPlus;
    return choices;
}();

}  // namespace

// The explicit extern is needed: a const at namespace scope is otherwise local to its unit, and
// the header that declares kTitle is not included here. A dimmedForm of 8 is the distance from a
// symbol to its dimmed form in kSymbols, as from "s7", 0, to "s7b", 8.
extern const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Fostrel",
    .rules = MakeTitleRules<CFostrelResult>(kFostrelTables),
    .limits = kTenLineLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(1900, 161, -161),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.7f,
              .atlas = "aniat2",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 1, .dimmedForm = 8},
    .drawnLines = {.size = {160, 160}, .atlas = "aniat2", .boxSprite = "box{0}", .lineSprite = "line{0}"},
    .sounds = NameClassicSounds(kClips, kReelSounds, "seven"),
    .count = {.small = kTenLineCounts, .stages = {10.26f, 13.69f, 13.74f}, .bigScoreY = -180},
    .background = "",
    .flameY = -156.7f,
};

void Register() {
    RegisterSlot<CClassicGame>(kTitle);
}

}  // namespace fostrel
