/*
 * Holds the constant data of the machine: its symbols, animations, sounds, counting steps and
 * choices, gathered in kTitle and kExpanding. The tables are tied together by position or by name,
 * so the order of symbols and animations must follow the Symbol enum, while sounds are looked up
 * by their clip names. CKelvarnGame hands both structures to its base class.
 */
#include "titles/kelvarn/kelvarn_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/expanding/expanding_choices.h"
#include "titles/kit/sound_names.h"

namespace kelvarn {

namespace {

// RaiseBlocks drops the first letter to name the picture in the sky, so a name needs exactly one
// letter before the part shared with "bg".
constexpr const char* kSymbols[] = {"sw", "sp", "st", "sy", "sh", "sa", "sk", "sq", "sj", "s10"};
// The first ten follow the symbols. "awf" is at 10 for AWARD and "abrk" at 11 for BREAK.
constexpr const char* kAnimations[] = {"aw", "ap", "at", "ay",  "ah",  "aa",
                                       "ak", "aq", "aj", "a10", "awf", "abrk"};
constexpr const char* kClips[] = {"button",   "shake",      "fall",   "num",      "win",     "swin",
                                  "intro",    "bgm",        "bigwin", "superwin", "megawin", "fsbgm",
                                  "bonuswin", "bonuswinum", "fsget",  "fsintro",  "fsbreak", "fsfix",
                                  "fspop",    "fsmult",     "fsline", "holy"};

// Serves both single wins and series in kTitle, so a change here alters both.
constexpr CountStyle::Step kSmallWins[] = {{1, 2}, {6, 4}, {8, 6}, {10, 7}};
constexpr CountStyle::Step kTotals[] = {{2, 3}, {5, 4}, {6, 5}, {7, 6}, {9, 7}, {10, 8}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    // These lines must follow NameSounds, whose result they adjust: the spin takes over the sound
    // of the button.
    sounds.spin = sounds.button;
    sounds.freespinPopup = FindSound(kClips, "fsintro");
    return sounds;
}

constexpr int kLineSound[] = {FindSound(kClips, "fsline")};

constexpr TitleChoices kChoices = [] {
    // Starts from the kit's choices for expanding games, so what is not set below changes along
    // with them.
    TitleChoices choices = kExpandingChoices;
    choices.scene.background = AppBackground::Hidden;
    choices.music.intro = IntroEnd::FirstTry;
    choices.freespins.clip = AwardClip::OnceFromAward;
    choices.freespins.music = FreespinMusic::AtFirstPopupClose;
    choices.panel.spinSound = SpinSound::OnRelease;
    choices.panel.collectSound = CollectSound::OnRelease;
    return choices;
}();

}  // namespace

// The header declares these extern, which gives the constants external linkage. FindSound works at
// compile time, as kLineSound shows, so they are set before any dynamic initialization.
const int SND_SHAKE = FindSound(kClips, "shake"), SND_FALL = FindSound(kClips, "fall"),
          SND_LIGHT = FindSound(kClips, "holy");
const int SND_WIN = FindSound(kClips, "win"), SND_LONG_WIN = FindSound(kClips, "swin");
const int SND_BREAK = FindSound(kClips, "fsbreak"), SND_BONUS_SYMBOL = FindSound(kClips, "fsfix"),
          SND_POPUP_MUSIC = FindSound(kClips, "fspop");

// The 6 cells must match the two sets of three rows in CKelvarnReelControl. The `freespinShowTime`
// of 2 seconds is both waited for in BreakBlocks and counted in the hold of ShowFreespinAward, so
// the two stay in step when it changes.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Kelvarn",
    .rules = MakeTitleRules<CExpandingResult>(kExpandingTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.cellPath = "bg/Mask/sym{0}{1}",
              .cells = 6,
              .atlas = "bgat2",
              .symbols = kSymbols,
              .specialSymbol = SUN},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .awardAnimation = AWARD,
                   .losingAlpha = 1,
                   .losingGrey = 0.4f,
                   .awardGrey = 0.4f},
    .drawnLines = {.boxTemplate = "boxprefab",
                   .lineTemplate = "lineprefab",
                   .size = {177, 164},
                   .creditY = 76.2f,
                   .atlas = "bgat2",
                   .boxSprite = "box{0}",
                   .lineSprite = "l{0}",
                   .plateSprite = "coin{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins,
              .stages = {19, 9.5f, 19},
              .series = kSmallWins,
              .totals = kTotals,
              .stagedTotals = true,
              .bigScoreY = -198},
    .panel = {.lineCredit = "Reels/TextWinCredit"},
    .background = "bgp",
    .backgroundHeight = 945,
    .flameY = -184.7f,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 2,
};

// The turn uses the same BREAK animation that BreakBlocks shows over the cells.
const ExpandingStyle kExpanding{
    .turnSound = FindSound(kClips, "fsmult"), .lineSounds = kLineSound, .turnAnimation = BREAK};

}  // namespace kelvarn
