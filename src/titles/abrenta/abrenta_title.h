#pragma once

#include "titles/kit/slot_title.h"

// The data of Abrenta.
namespace abrenta {

// Symbols and, by the same numbers, the animations over them. Two more animations show grown symbols.
enum Symbol { J, Q, K, A, DU, SN, CR, GO, GRELLIK, FREE, WILD_CARD, GROWN_THREE, GROWN_TWO };

enum Sound {
    SND_SPIN = 100,
    SND_BUTTON,
    SND_STOPA,
    SND_STOPB,
    SND_STOPC,
    SND_STOPD,
    SND_STOPE,
    SND_NUM_START,
    SND_NUM,
    SND_NUM_STOP,
    SND_SREEL,
    SND_FSA,
    SND_FSB,
    SND_FSC,
    SND_FSD,
    SND_FSE,
    SND_BGM,
    SND_FSPOP,
    SND_FSBGM,
    SND_FSGET,
    SND_TOTALWIN,
    SND_BIGWIN,
    SND_SUPERWIN,
    SND_MEGAWIN,
    SND_EXPAND,
    SND_EXPAND_BIGWIN,
};

extern const SlotTitleData kTitle;

}  // namespace abrenta
