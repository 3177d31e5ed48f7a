/*
 * Gives the reel's cells their symbols and grounds: random ones while it spins, then the three
 * rows of the result, both in the look that SetFreespin last chose.
 */
#include "titles/hulvane/reel_control_hulv.h"

void CReelControlHulv::OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) {
    if (everyOther && !stopping)
        static_cast<CSymbolObjectHulv&>(cell).SetRandomFrame(GetReelIndex(), mIsFreespin);
}

void CReelControlHulv::PlaceResult() {
    int top = CellCount() - kResultFromEnd;
    for (int row = 0; row < 3; row++) {
        auto* cell = static_cast<CSymbolObjectHulv*>(CellAt(top + row));
        if (cell) cell->SetSymbolFrame(mResultSymbol[row], mIsFreespin);
        // A missing cell is still passed on, as null.
        SetFinalCell(row, cell);
    }
}
