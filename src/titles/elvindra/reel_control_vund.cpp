/*
 * Keeps the ring's look in step with the extra bet, on cells already in view, on those that wrap
 * round and on the final result.
 */
#include "titles/elvindra/reel_control_vund.h"

void CReelControlVund::EnableExtraBet(bool isEnabled) {
    mIsExtraBetEnabled = isEnabled;
    for (int i = 0; i < CellCount(); i++)
        ShowRing(*CellAt(i));
}

void CReelControlVund::ShowRing(SymbolCell& cell) const {
    // Names the frame that must not be seen and shifts just that one: with the bet on, 21 becomes
    // 10; with it off, 10 becomes 21. A correct cell stays untouched, so repeated calls do no
    // harm.
    int wrong = mIsExtraBetEnabled ? kRing + kDimmed : kRing;
    cell.ShiftFrame(wrong, wrong, mIsExtraBetEnabled ? -kDimmed : kDimmed);
}

void CReelControlVund::PlaceRing(CSymbolObject& cell, int reelIndex, int bonusSymbol) {
    constexpr int kWild = 0;
    if (cell.GetLastSymbolFrame() == kRing && reelIndex % 2 == 0) cell.SetSymbolFrame(kWild, bonusSymbol);
}

void CReelControlVund::OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) {
    CReelControl::OnWrapCell(cell, everyOther, stopping);
    if (!everyOther || stopping) return;
    // PlaceRing knows the ring only by frame 10, so it must come before ShowRing, which may turn
    // it into 21.
    PlaceRing(static_cast<CSymbolObject&>(cell), GetReelIndex(), GetBonusSymbolIndex());
    ShowRing(cell);
}

void CReelControlVund::PlaceResult() {
    CReelControl::PlaceResult();
    for (int row = 0; row < 3; row++)
        if (SymbolCell* cell = GetResultCell(row)) ShowRing(*cell);
}
