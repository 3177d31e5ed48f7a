/*
 * Carries the values of a free-spin series from each answer of the server into the next spin.
 */
#include "titles/kit/points/points_api.h"

#include "base/format.h"

void CPointsApi::AddSpinKeys(CallInfo& info) const {
    // The changes go into a copy, so GetCurrentFreespinIndex still tells what the last answer
    // said.
    auto sent = mValues;
    sent[GAME_CODE] = mTitle.gameCode;
    sent[INDEX] = mNextFreespin;
    for (size_t i = 1; i < sent.size(); i++)
        info.Add(Format("f{0}", i), sent[i]);
}

bool CPointsApi::ReadAnswer(CWSBuffer& answer) {
    if (!CSlotTitleApi::ReadAnswer(answer)) return false;
    // Place 0 is unused, as the keys begin at "f1". An index that the answer lacks becomes -1,
    // because 0 would be a valid one.
    for (size_t i = 1; i < mValues.size(); i++)
        mValues[i] = answer.GetInt(Format("f{0}", i), i == INDEX ? -1 : 0);
    return true;
}
