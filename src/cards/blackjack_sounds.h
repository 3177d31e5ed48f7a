/*
 * Pairs clip names with consecutive sound ids by position, so both lists must keep the same order.
 */
#pragma once

#include "titles/kit/sound_names.h"

// The clips of the blackjack table, and their ids.
inline constexpr const char* kBlackjackClips[] = {"intro", "bg",       "bj",      "win",   "lose", "cmove",
                                                  "cflip", "chipmove", "chipget", "click", "bgb",  "Grunt"};
enum BLACKJACK_SOUND {
    SOUND_BLACKJACK_INTRO = 100,
    SOUND_BLACKJACK_BACKMUSIC,
    SOUND_BLACKJACK,
    SOUND_BLACKJACK_WIN,
    SOUND_BLACKJACK_LOSE,
    SOUND_BLACKJACK_CARDMOVE,
    SOUND_BLACKJACK_CARDFLIP,
    SOUND_BLACKJACK_CHIPMOVE,
    SOUND_BLACKJACK_CHIPGET,
    SOUND_BLACKJACK_CLICK,
    SOUND_BLACKJACK_BG2,
    SOUND_BLACKJACK_GRUNT,
};
// "Grunt" is at index 11 and its id is 111; a clip added to one list alone breaks the build.
static_assert(FindSound(kBlackjackClips, "Grunt") == SOUND_BLACKJACK_GRUNT);
