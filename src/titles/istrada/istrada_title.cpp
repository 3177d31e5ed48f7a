/*
 * Holds the constant tables that turn the shared expanding-symbol kit into Istrada, gathered in
 * kTitle and kExpanding. The choices start from kExpandingChoices, with a few replaced.
 * FindLineSound picks the clip for a winning line from its symbol and its number of cells.
 */
#include "titles/istrada/istrada_title.h"

#include "titles/kit/common_limits.h"
#include "titles/kit/expanding/expanding_choices.h"
#include "titles/kit/sound_names.h"

namespace istrada {

namespace {

// A symbol's number is its place in this list. kAnimations, kLines and the popup's kPages follow
// the same order, so a symbol that moves here has to move there too.
constexpr const char* kSymbols[] = {"symbk", "sympy", "symto", "symcat", "symbg",
                                    "syma",  "symk",  "symq",  "symj",   "sym10"};
constexpr const char* kAnimations[] = {"anbook", "ande", "anto", "ancat", "anbg",
                                       "ana",    "ank",  "anq",  "anj",   "an10"};
constexpr const char* kClips[] = {"stop",    "button",   "fsa",      "fsb",      "fsc",     "fsd",
                                  "fse",     "win",      "swin",     "mumshort", "mumlong", "bugshort",
                                  "buglong", "catshort", "catlong",  "desert",   "chime",   "coin",
                                  "bgm",     "fsbgm",    "fsget",    "fsmult",   "fspage",  "bonuswin",
                                  "fsfix",   "bigwin",   "superwin", "megawin"};

constexpr CountStyle::Step kSmallWins[] = {{1, 2}, {6, 4}, {8, 6}, {10, 8}}, kTotals[] = {{0, 4}};

constexpr SoundStyle MakeSounds() {
    SoundStyle sounds = NameSounds(kClips);
    sounds.stops.fill(FindSound(kClips, "stop"));
    sounds.count = FindSound(kClips, "coin");
    return sounds;
}

// What a line plays for its symbol: up to three cells, and more.
struct LineSounds {
    int few, many;
};
constexpr LineSounds FindPair(const char* few, const char* many) {
    return {FindSound(kClips, few), FindSound(kClips, many)};
}
constexpr LineSounds kPlainLine = FindPair("swin", "win");
// By symbol number, from 0 to 4. The five symbols from "syma" on have no entry and get kPlainLine
// in FindLineSound. Symbol 1 has the same clip for short and long lines.
constexpr LineSounds kLines[] = {kPlainLine, FindPair("desert", "desert"), FindPair("mumshort", "mumlong"),
                                 FindPair("catshort", "catlong"), FindPair("bugshort", "buglong")};

constexpr int kChime[] = {FindSound(kClips, "chime")};

// The lambda runs at compile time and changes a copy, so kExpandingChoices itself stays as it is.
constexpr TitleChoices kChoices = [] {
    TitleChoices choices = kExpandingChoices;
    choices.freespins.clip = AwardClip::None;
    choices.freespins.music = FreespinMusic::AtPopupOpen;
    choices.panel.freespinSign = "ButtonAutoFreespin";
    choices.count.totalShower = TotalShower::Always;
    return choices;
}();

}  // namespace

// Both are known at compile time and so are ready before any start-up code. The popup plays the
// first for each page that turns and the second just before it enables the start button.
const int SND_PAGE = FindSound(kClips, "fspage"), SND_LAST_PAGE = FindSound(kClips, "fsfix");

int FindLineSound(int symbol, int cells) {
    // Symbol 3 gives "catshort" with 3 cells and "catlong" with 4; symbol 7 is past the five
    // entries and gives "swin" or "win". A negative number also gets the plain pair, as the range
    // is checked before the array is read.
    LineSounds sounds = symbol >= 0 && symbol < int(std::size(kLines)) ? kLines[symbol] : kPlainLine;
    return cells > 3 ? sounds.many : sounds.few;
}

const SlotTitleData kTitle{
    .gameCode = TITLE_CODE,
    .machineTemplate = "Quenvo",
    .rules = MakeTitleRules<CExpandingResult>(kExpandingTables),
    .limits = kCommonLimits,
    .choices = kChoices,
    .reels = {.base = MakeReelBase(1800, 158, -158),
              .bound = {.downBoundTime = 0.3f,
                        .downBoundDistance = 70,
                        .downBoundType = ReelBound::DOWN_BOUND_SMOOTH},
              .firstStop = 0.8f,
              .stopDelay = 0.33f,
              .suspenseTime = 1.2f,
              .suspenseZoomBack = 1,
              .atlas = "at2",
              .symbols = kSymbols,
              .depth = 3,
              .specialSymbol = BOOK},
    .animations = {.templates = kAnimations,
                   .specialWin = "ani1",
                   .specialAward = "ani2",
                   .losingAlpha = 1,
                   .losingGrey = 0.6f,
                   .awardGrey = 0.6f},
    .drawnLines = {.size = {158, 158},
                   .creditY = 79.2f,
                   .atlas = "at2",
                   .boxSprite = "Box{0}",
                   .lineSprite = "Line{0}",
                   .plateSprite = "{0}"},
    .sounds = MakeSounds(),
    .count = {.small = kSmallWins,
              .stages = {15.9f, 16, 14.5f},
              .series = kSmallWins,
              .totals = kTotals,
              .stagedTotals = true,
              .bigScoreY = -202.6f},
    .panel = {.lineCredit = "TextWinCredit"},
    .background = "",
    .ground = "bg",
    .freeGround = "fbg",
    .flameY = -177,
    .bigCoinsDelay = 0.8f,
    .freespinShowTime = 5,
};

// CIstradaGame passes this to its base class beside kTitle. lineSounds takes a list, which here
// has the chime as its one entry.
const ExpandingStyle kExpanding{.turnSound = FindSound(kClips, "fsmult"), .lineSounds = kChime};

}  // namespace istrada
