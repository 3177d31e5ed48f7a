#pragma once

#include "titles/kit/slot_title.h"

// The data of Orvani.
namespace orvani {

// Symbols and, by the same numbers, the animations over them. One more shows a wild that covers two reels.
enum Symbol { WILD_CARD, FREE, T, H, C, B, P, A, K, Q, J, TEN, WILD_PAIR };

enum Sound {
    SND_SPIN = 100,
    SND_BUTTON,
    SND_REELA,
    SND_REELB,
    SND_REELC,
    SND_REELD,
    SND_STOPA,
    SND_STOPB,
    SND_STOPC,
    SND_STOPD,
    SND_STOPE,
    SND_NUM_START,
    SND_NUM,
    SND_NUM_STOP,
    SND_FSA,
    SND_FSB,
    SND_FSC,
    SND_FSD,
    SND_FSE,
    SND_BIGWIN,
    SND_SUPERWIN,
    SND_MEGAWIN,
    SND_INTRO,
    SND_BGM,
    SND_FSPOP,
    SND_FSBGM,
    SND_FSGET,
    SND_TOTALWIN,
    SND_BIGWILD,
    SND_SREEL,
};

extern const SlotTitleData kTitle;

}  // namespace orvani
