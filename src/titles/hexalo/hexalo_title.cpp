/*
 * Holds the data of Hexalo: names of sprites, animations and clips, the two jackpot meters, and
 * kTitle, which gathers them with limits, timings and choices. CHexaloGame is built on kTitle and
 * is registered with it.
 */
#include "titles/hexalo/hexalo_title.h"

#include "titles/hexalo/rules.h"
#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/classic/fruit_choices.h"

namespace hexalo {

namespace {

// The place is the symbol's number in the rules: the gold seven must stay at 0 and the silver one
// at 1, as CHexaloResult has them. There are no dimmed forms here; kTitle sets losingGrey and no
// dimmedForm.
constexpr const char* kSymbols[] = {"symg7", "syms7", "symwm", "symg", "symp", "symo", "syml", "symc"};
// Parallel to kSymbols, entry by entry.
constexpr const char* kAnimations[] = {"symg7ani", "syms7ani", "symwmani", "symgani",
                                       "sympani",  "symoani",  "symlani",  "symcani"};
constexpr const char* kClips[] = {"intro",    "bigwin", "superwin", "megawin", "spin",   "button", "reel",
                                  "stopa",    "stopb",  "stopc",    "stopd",   "stope",  "num",    "numend",
                                  "numstart", "bg",     "sevena",   "sevenb",  "sevenc", "sevend", "sevene"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

// Each meter pairs the path of its text with the number of a jackpot, counted from 0, unlike
// jackpotMode, where 0 means none.
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpotG", 0}, {"PanelBetting/TextJackpotS", 1}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameClassicSounds(kClips, kReelSounds, "seven");
    // Set after NameClassicSounds, which returns the whole style and would overwrite it.
    sounds.reelsLoop = true;
    return sounds;
}

// Starts from the fruit machines' choices and changes how spins are sent, how the intro music
// ends, the bet buttons and the jackpot hold.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kFruitChoices;
    choices.server.keys = SpinKeys::ReelCodeLast;
    choices.music.intro = IntroEnd::FirstTry;
    choices.panel.betButtons = BetButtons::MinusPlus;
    choices.panel.jackpotHold = JackpotHold::AfterNewLimit;
    return choices;
}();

}  // namespace

const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Hexalo",
    .rules = MakeTitleRules<CHexaloResult>(kHexaloTables),
    .anySymbol = true,
    .limits = kTenLineLimits,
    .choices = kChoices,
    .reels = {.cells = 7,
              .base = MakeReelBase(1900, 165, -165),
              .bound = {.downBoundTime = 0.2f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.7f,
              .atlas = "bgat",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 1, .losingGrey = 0.6f},
    .sounds = MakeSounds(),
    .count = {.small = kTenLineCounts, .stages = {9.6f, 9.5f, 8.5f}, .bigScoreY = -180},
    .meters = kMeters,
    .background = "",
    .flameY = -156.7f,
    .winShowTime = 2,
};

}  // namespace hexalo
