#pragma once

#include "titles/kit/slot_title.h"

// The data of Nivalo.
namespace nivalo {

// Animations besides those of the symbols 1 to 7: the scatter awards free spins, wins, and wins with most
// cells held; the Tamblor wins its jackpot.
enum Animation { SCATTER_AWARDS = 0, SCATTER_WINS = 8, SCATTER_WINS_MUCH, TAMBLOR_JACKPOT };

extern const int SND_NIVALO_ON, SND_NIVALO_GET;
extern const SlotTitleData kTitle;

}  // namespace nivalo
