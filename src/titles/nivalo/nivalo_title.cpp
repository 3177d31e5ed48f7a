/*
 * Gathers the constants of a machine whose free spins hold scatters. Symbols and animations are
 * numbered by their places in the lists, so moving an entry changes what the rules and the
 * Animation enum refer to; sounds are found by clip name instead. kTitle joins these with shared
 * presets for limits, sounds and counts.
 */
#include "titles/nivalo/nivalo_title.h"

#include "titles/kit/sticky/sticky_style.h"
#include "titles/nivalo/rules.h"

namespace nivalo {

namespace {

// The dimmed forms follow the symbols.
constexpr const char* kSymbols[] = {"ss",  "sr",  "sa",  "sk",  "sq",  "sj",  "s10",  "s9",
                                    "ssb", "srb", "sab", "skb", "sqb", "sjb", "s10b", "s9b"};
// Places 1 to 7 are the symbols' own numbers; 0 and 8 to 10 are those of the Animation enum, so
// "arjp" at 10 is TAMBLOR_JACKPOT.
constexpr const char* kAnimations[] = {"asfree", "ar", "aa", "ak",  "aq",  "aj",
                                       "a10",    "a9", "as", "as2", "arjp"};
constexpr const char* kClips[] = {"spin",     "button",  "numstart", "num",      "numend",    "bigwin",
                                  "superwin", "megawin", "bgm",      "fspop",    "fsbgm",     "stop",
                                  "sreel",    "fsa",     "fsb",      "fsc",      "fsd",       "fse",
                                  "jp",       "jpget",   "fsget",    "bonuswin", "bonuswinum"};

constexpr JackpotMeter kMeters[] = {{"PanelBetting/jackpot_tamblor/Text", 1},
                                    {"PanelBetting/jackpot_nivalo/Text", 0}};

}  // namespace

const int SND_NIVALO_ON = FindSound(kClips, "jp"), SND_NIVALO_GET = FindSound(kClips, "jpget");

// dimmedForm is the distance to the dimmed picture in kSymbols: symbol 3, "sk", turns into 11,
// "skb". It has to equal the number of plain symbols, 8. A losingAlpha of 1 leaves the losers
// opaque, so it is this picture that dims them.
const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Nivalo",
    .rules = MakeTitleRules<CNivaloResult>(kNivaloTables),
    .limits = kStickyLimits,
    .choices = MakeStickyChoices(SharedOverlay::None, DrawnLines::None, IntroEnd::NoIntro),
    .reels = {.cells = 7,
              .base = MakeReelBase(1600, 157.5f, -161),
              .bound = kStickyBound,
              .firstStop = 0.6f,
              .stopDelay = 0.3f,
              .suspenseTime = 1.2f,
              .suspenseFrame = "sreel{0}",
              .framedReels = 3,
              .atlas = "aniat1",
              .symbols = kSymbols,
              .specialSymbol = CNivaloResult::kScatter,
              .heldMark = "sp{0}"},
    .animations = {.templates = kAnimations,
                   .specialWin = nullptr,
                   .specialAward = "ani",
                   .awardAnimation = SCATTER_AWARDS,
                   .losingAlpha = 1,
                   .dimmedForm = 8},
    .sounds = NameStickySounds(kClips),
    .count = {.small = kStickyWins, .stages = {16, 16, 16.5f}, .totals = kStickyTotals, .bigScoreY = -218},
    .meters = kMeters,
    .background = "",
    .flameY = -192.4f,
    .freespinShowTime = 2,
};

}  // namespace nivalo
