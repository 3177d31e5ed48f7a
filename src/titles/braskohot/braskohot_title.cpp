/*
 * Holds the constant data of the machine and registers it. Names, sounds and choices are built at
 * compile time and joined in kTitle, which Register hands to the kit together with the common
 * classic game.
 */
#include "titles/braskohot/rules.h"
#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/classic/fruit_choices.h"
#include "titles/kit/register_slot.h"

namespace braskohot {

namespace {

// The rules know two of these by position: 6 is kStar and 7 is kSeven. The animations below keep
// the same order.
constexpr const char* kSymbols[] = {"sw", "sg", "sc", "sp", "so", "sl", "sb", "s7"};
constexpr const char* kAnimations[] = {"am", "ag", "ac", "ap", "ao", "al", "ab", "a7"};
constexpr const char* kClips[] = {"intro",  "bigwin",  "superwin", "megawin", "spin",   "button",
                                  "reel",   "stopa",   "stopb",    "stopc",   "stopd",  "stope",
                                  "num",    "numstop", "numstart", "bg",      "sevena", "sevenb",
                                  "sevenc", "sevend",  "sevene",   "betup",   "betdown"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

// The five clips from "sevena" to "sevene" begin with the word given here, so they have to be
// renamed together with it.
constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameClassicSounds(kClips, kReelSounds, "seven");
    sounds.reelsLoop = true;
    return sounds;
}

// Starts from a copy of the shared fruit choices. DrawnLines::Ready goes with the path in
// drawnLines.ready of kTitle; the two should change together.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kFruitChoices;
    choices.reels.slowDown = SlowDown::AfterSuspense;
    choices.reels.lines = DrawnLines::Ready;
    choices.suspense.zoomBack = SuspenseZoomBack::AtCountEnd;
    choices.music.intro = IntroEnd::FirstTry;
    choices.panel.spinSound = SpinSound::OnPressAndWithEverySpin;
    return choices;
}();

}  // namespace

// With extern on the definition, this const has external linkage even where the header's
// declaration has not been seen.
extern const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "BraskoHot",
    .rules = MakeTitleRules<CBraskoHotResult>(kBraskoHotTables),
    .limits = kFiveLineLimits,
    .choices = kChoices,
    .reels = {.base = MakeReelBase(2000, 169, -169),
              .bound = {.downBoundTime = 0.1f,
                        .downBoundDistance = 40,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .accelatorTime = 0.3f,
              .firstStop = 0.7f,
              .stopDelay = 0.32f,
              .suspenseTime = 1.05f,
              .suspenseSpeedsUp = true,
              .atlas = "bgat",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 0.9f, .losingGrey = 0.5f},
    .drawnLines = {.ready = "payline/payline{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kFiveLineCounts, .stages = {9.6f, 9.5f, 8.5f}, .bigScoreY = -180},
    .background = "",
    .flameY = -156.7f,
    .winShowTime = 2,
};

// Registers CClassicGame itself, because the title adds no behaviour, only data.
void Register() {
    RegisterSlot<CClassicGame>(kTitle);
}

}  // namespace braskohot
