/*
 * Gives the video poker's clips fixed ids, taken from their places in one list.
 */
#pragma once

#include "titles/kit/sound_names.h"

// The clips of the video poker, and their ids.
inline constexpr const char* kPokerClips[] = {
    "intro", "bgm",      "bigwin", "superwin",  "megawin",   "deal",    "bet",       "button", "card", "fly",
    "flip",  "numstart", "num",    "numstop",   "tp",        "tok",     "st",        "fl",     "fh",   "fok",
    "sfl",   "rfl",      "result", "doublebgm", "doublesel", "doublex", "doublenum", "multnum"};
// An id is 100 plus the clip's index in kPokerClips: "deal" is at 5, so SND_DEAL is 105.
enum POKER_SOUND {
    SND_INTRO = 100,
    SND_BGM,
    SND_DEAL = 105,
    SND_BET,
    SND_BUTTON,
    SND_CARD_SELECT,
    SND_CARD_MOVE,
    SND_CARD_FLIP,
    SND_TWO_PAIR = 114,
    SND_TOK,
    SND_STRAIGHT,
    SND_FLUSH,
    SND_FULL_HOUSE,
    SND_FOUR_OF_A_KIND,
    SND_STRAIGHT_FLUSH,
    SND_ROYAL_FLUSH,
    SND_RESULT,
    SND_DOUBLEUP_BGM,
    SND_DOUBLEUP_SEL,
    SND_DOUBLEUP_WIN,
    SND_DOUBLEUP_SCORE,
    SND_MULTINUM
};
// Catches a clip put in or taken out before "multnum" in only one of the two lists, but not two
// that have swapped places.
static_assert(FindSound(kPokerClips, "multnum") == SND_MULTINUM);
