/*
 * Sends f1 to f9 with a spin, the game code in place of f2, and reads back f1 to f8; f9, the count
 * of free spins, stays the game's own.
 */
#include "titles/vossel/vossel_api.h"

#include "base/format.h"

void CVosselApi::AddSpinKeys(CallInfo& info) const {
    for (int i = 1; i < int(mValues.size()); i++)
        info.Add(Format("f{0}", i), i == GAME_CODE ? mTitle.gameCode : mValues[size_t(i)]);
}

bool CVosselApi::ReadAnswer(CWSBuffer& answer) {
    if (!CSlotTitleApi::ReadAnswer(answer)) return false;
    for (int i = 1; i < INDEX; i++)
        mValues[size_t(i)] = answer.GetInt(Format("f{0}", i), 0);
    return true;
}
