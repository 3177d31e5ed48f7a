/*
 * Gives a cell that wraps round the running reel a random blurred symbol, and turns blurred
 * symbols clear again once the reel has settled.
 */
#include "titles/pumbrix/pumbrix_reel_control.h"

#include "base/random_util.h"

void CPumbrixReelControl::OnWrapCell(SymbolCell& cell, bool, bool stopping) {
    if (stopping) return;
    static_cast<CPumbrixSymbolObject&>(cell).SetSymbolFrame(kSymbols + CRandomUtil::Get(kSymbols));
    cell.RefreshSortingOrder();
}

// A wild lies above its neighbours.
void CPumbrixReelControl::PlaceResult() {
    CReelControl::PlaceResult();
    for (int i = 0; i < CellCount(); i++)
        CellAt(i)->RefreshSortingOrder();
}

void CPumbrixReelControl::ClearAll() {
    // Blurred frame 17, for one, goes back to 4, the clear form of the same symbol.
    for (int i = 0; i < CellCount(); i++)
        CellAt(i)->ShiftFrame(kSymbols, 2 * kSymbols - 1, -kSymbols);
}
