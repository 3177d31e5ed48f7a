/*
 * Gathers the names, limits, sounds and layout of one sticky machine in kTitle, which the game
 * class passes to its base and to RegisterSlot. Positions in the symbol and animation lists carry
 * meaning, while clips are looked up by name. kTitle also binds CTiskaResult to the table format
 * kTiskaTables, so the rules and the looks meet here.
 */
#include "titles/tiska/tiska_title.h"

#include "titles/kit/sticky/sticky_style.h"
#include "titles/tiska/rules.h"

namespace tiska {

namespace {

constexpr BetLimits::Step kLevelLimits[] = {{10, 100'000},    {15, 200'000},   {20, 500'000},
                                            {30, 1'000'000},  {40, 2'000'000}, {50, 5'000'000},
                                            {70, 10'000'000}, {0, 20'000'000}};
// The closing step with 0 holds the lowest amount here, where the list above closes on its
// highest.
constexpr BetLimits::Step kVipLimits[] = {{2, 100'000},    {3, 500'000},    {4, 1'000'000},
                                          {5, 10'000'000}, {9, 20'000'000}, {0, 100'000}};

// In the order of the rows of score.txt, as the animations.
constexpr const char* kSymbols[] = {"ssp", "s7", "sb3", "sb2", "sb1", "ss", "sh", "sc", "sd"};
// The first nine follow the order of kSymbols. The two behind them are reached through the
// Animation enum, FROG_LANDS at 9 for "aspf" and FROG_AWARDS at 10 for "aspfree", so a new symbol
// shifts both numbers.
constexpr const char* kAnimations[] = {"asp", "a7", "ab3", "ab2",  "ab1",    "as",
                                       "ah",  "ac", "ad",  "aspf", "aspfree"};
constexpr const char* kClips[] = {
    "spin",     "button",  "stop",   "sget",   "bget",   "num",       "numstop",   "sreel", "tiskaa",
    "tiskab",   "tiskac",  "tiskad", "tiskae", "btiska", "btiskaget", "intro",     "bgm",   "bigwin",
    "superwin", "megawin", "fsget",  "fspop",  "fsbgm",  "bonuswin",  "bonuswinum"};

constexpr JackpotMeter kMeters[] = {{"PanelBetting/Jackpot", 0}};

constexpr SoundStyle MakeSounds() {
    // The shared names are filled in first and the lines below then set this machine's own, so
    // they can't go before this call.
    SoundStyle sounds = NameStickySounds(kClips);
    sounds.greetings = FindSoundRow(kClips, "tiska");
    sounds.countStart = FindSound(kClips, "sget");
    sounds.longCountStart = FindSound(kClips, "bget");
    sounds.freespinCountStart = FindSound(kClips, "btiskaget");
    return sounds;
}

}  // namespace

const int SND_HELD = FindSound(kClips, "btiska");

// The special symbol's number, 0, is also the place of "ssp" in kSymbols; the two have to move
// together.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "tiska",
    .rules = MakeTitleRules<CTiskaResult>(kTiskaTables),
    .limits = {.levels = kLevelLimits, .vipLevels = kVipLimits, .vipLounge = 500'000'000},
    .choices = MakeStickyChoices(SharedOverlay::PopupsAndStages, DrawnLines::Boxes, IntroEnd::FirstTry),
    .reels = {.base = MakeReelBase(1900, 155, -155),
              .bound = kStickyBound,
              .firstStop = 0.65f,
              .stopDelay = 0.36f,
              .suspenseTime = 1.3f,
              .suspenseFrame = "re{1}",
              .framedReels = 3,
              .atlas = "bgat",
              .symbols = kSymbols,
              .specialSymbol = CTiskaResult::kSpecialSymbol,
              .heldMark = "ssp{0}"},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .awardAnimation = FROG_AWARDS,
                   .losingAlpha = 1},
    .drawnLines = {.size = {155, 155}, .atlas = "bgat", .boxSprite = "b{0}", .lineSprite = "ln{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kStickyWins,
              .stages = {9.6f, 9.59f, 14.4f},
              .totals = kStickyTotals,
              .bigScoreY = -180},
    .meters = kMeters,
    .background = "",
    .flameY = -156.7f,
    .freespinShowTime = 2,
};

}  // namespace tiska
