/*
 * Lays the result into the cells of a reel and gives cells new pictures as they wrap round. For
 * Orvani, a grown wild then replaces the laid symbols on two neighbouring reels.
 */
#include "slot/abrov_reel_control.h"

void CAbrovReelControl::PlaceResult() {
    // Indices run from the top: with 10 cells the rows lie at 3, 4 and 5, or for Orvani at 2, 3
    // and 4.
    int top = CellCount() - (mForOrvani ? 8 : 7);
    for (int row = 0; row < 3; row++) {
        CAbrovSymbolObject* cell = GetSymbol(top + row);
        if (cell) cell->SetSymbolFrame(mResultSymbol[row]);
        SetFinalCell(row, cell);
    }
    // This comes after the loop, since SetSymbolFrame hides the backgrounds.
    if (mForOrvani && mFullExpand >= 0) ShowGrownWild();
}

void CAbrovReelControl::ShowGrownWild() {
    bool first = GetReelIndex() == mFullExpand;
    if (!first && GetReelIndex() != mFullExpand + 1) return;
    // With mFullExpand at 1, the result cells of reels 1 and 2 turn transparent, and the large
    // picture hangs on the top one of reel 1 alone.
    for (int row = 0; row < 3; row++)
        if (CAbrovSymbolObject* cell = GetFinalSymbol(row)) cell->SetColor({1, 1, 1, 0});
    if (first && GetFinalSymbol(0)) GetFinalSymbol(0)->ShowBonusBg(1);
}

CAbrovSymbolObject* CAbrovReelControl::SetSymbolFrame(int fromBottomIndex, int frameIndex) {
    CAbrovSymbolObject* cell = GetSymbolReverse(fromBottomIndex);
    if (cell) cell->SetSymbolFrame(frameIndex);
    return cell;
}

void CAbrovReelControl::OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) {
    auto& symbol = static_cast<CAbrovSymbolObject&>(cell);
    if (symbol.IsColorChanged()) symbol.RestoreColor();
    // A cell with a large background gets a random frame even while stopping, because that also
    // hides the background.
    if (symbol.IsBonusBgOn() || (everyOther && !stopping)) symbol.SetRandomFrame();
}
