/*
 * Holds the constant data of the machine: names of symbols, animations and clips, its sounds, its
 * departures from the common fruit choices, and the timings, all joined in kTitle. Tables and
 * helpers are evaluated at compile time and stay private to the file. The numbers that rules and
 * game code use are positions in the name tables, so their order is part of the rules.
 */
#include "titles/brasko/brasko_title.h"

#include "titles/brasko/rules.h"
#include "titles/kit/classic/classic_limits.h"
#include "titles/kit/classic/classic_sounds.h"
#include "titles/kit/classic/fruit_choices.h"

namespace brasko {

namespace {

// Seven hot forms, then the plain ones in the same order. The two forms of a fruit must stay
// kBraskoFruits apart, as the code goes from one to the other by adding or subtracting 7: "ssb" is
// 2 and "sb" is 9.
constexpr const char* kSymbols[] = {"ssw", "ssg", "ssb", "ssp", "sso", "ssl", "ssc",
                                    "sw",  "sg",  "sb",  "sp",  "so",  "sl",  "sc"};
// Over the symbols when they win; then the flames in which the plain ones turn hot.
constexpr const char* kAnimations[] = {"asw",  "asg",  "asb",  "asp",  "aso",  "asl",  "asc",
                                       "aw",   "ag",   "ab",   "ap",   "ao",   "al",   "ac",
                                       "aswf", "asgf", "asbf", "aspf", "asof", "aslf", "ascf"};
constexpr const char* kClips[] = {"bigwin", "superwin", "megawin",  "spin",  "button", "stopa",
                                  "stopb",  "stopc",    "stopd",    "stope", "reel",   "sreel",
                                  "num",    "numstop",  "numstart", "bg",    "wilda",  "wildb",
                                  "wildc",  "wildd",    "wilde",    "fire",  "betup",  "betdown"};
constexpr int kReelSounds[] = {FindSound(kClips, "reel")};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameClassicSounds(kClips, kReelSounds, "wild");
    // Changes made here come after the naming by clip, so they override it.
    sounds.reelsLoop = true;
    sounds.spin = sounds.button;  // The spin button sounds like the others.
    return sounds;
}

// The lambda copies the shared choices and alters three of them, which leaves kFruitChoices
// untouched for other titles while the result is still a compile-time constant.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kFruitChoices;
    choices.reels.slowDown = SlowDown::AfterSuspense;
    choices.suspense.zoomBack = SuspenseZoomBack::AtCountEnd;
    choices.music.bigWinFade = BigWinFade::AtCountEnd;
    return choices;
}();

}  // namespace

// Played at most once for a reel, however many of its fruits catch fire.
const int SND_WILD_EXPAND = FindSound(kClips, "fire");

const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Brasko",
    .rules = MakeTitleRules<CBraskoResult>(kBraskoTables),
    .limits = kFiveLineLimits,
    .choices = kChoices,
    .reels = {.base = MakeReelBase(2200, 169, -160),
              .bound = {.downBoundTime = 0.1f,
                        .downBoundDistance = 10,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .accelatorTime = 0.3f,
              .firstStop = 0.75f,
              .stopDelay = 0.45f,
              .suspenseTime = 1.125f,
              .suspenseSpeedsUp = true,
              .atlas = "bgat",
              .symbols = kSymbols},
    .animations = {.templates = kAnimations, .losingAlpha = 0.9f, .losingGrey = 0.5f},
    .sounds = MakeSounds(),
    .count = {.small = kFiveLineCounts, .stages = {9.14f, 9.14f, 9.15f}, .bigScoreY = -180},
    .background = "",
    .flameY = -156.7f,
};

}  // namespace brasko
