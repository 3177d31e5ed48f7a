/*
 * Puts symbols on the core's belt: a result set beforehand is laid when the core calls
 * PlaceResult, and until then OnWrapCell gives random pictures to cells that return to the top.
 */
#include "slot/reel_control.h"

namespace {

constexpr int kTobrun = 34;

}  // namespace

void CReelControl::SetResultSymbol(int row1, int row2, int row3, int stopPos) {
    ReelCore::SetResultSymbol(row1, row2, row3);
    mUseSecondLimit = stopPos == 1;
    mSingleCell = false;
}

void CReelControl::SetResultSymbol1(int row1) {
    mResultSymbol[0] = row1;
    mUseSecondLimit = false;
    mSingleCell = true;
}

void CReelControl::PlaceResult() {
    // With 10 cells `top` is 3 and the rows go to cells 3, 4 and 5. A single cell takes the last
    // of these places and counts as row 2, the row by which the core stops.
    int top = CellCount() - kResultFromEnd;
    if (mSingleCell) return SetFinalCell(2, SetSymbolFrameReverse(top + 2, mResultSymbol[0]));
    for (int row = 0; row < 3; row++)
        SetFinalCell(row, SetSymbolFrameReverse(top + row, mResultSymbol[row]));
}

CSymbolObject* CReelControl::SetSymbolFrame(int fromBottomIndex, int frameIndex) {
    return SetSymbolFrameReverse(CellCount() - 1 - fromBottomIndex, frameIndex);
}

CSymbolObject* CReelControl::SetSymbolFrameReverse(int index, int frameIndex) {
    CSymbolObject* cell = GetSymbol(index);
    if (cell) cell->SetSymbolFrame(frameIndex, mBonusSymbolIndex);
    return cell;
}

void CReelControl::ShowBonusSymbol() {
    for (int i = 0; i < CellCount(); i++)
        GetSymbol(i)->ShowBonusBg(mBonusSymbolIndex);
}

void CReelControl::OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) {
    // Once the result is laid, returning cells keep their pictures.
    if (stopping) return;
    auto& symbol = static_cast<CSymbolObject&>(cell);
    if (mGameCode == kTobrun) {
        symbol.SetRandomFrameForTobrun(GetReelIndex());
    } else if (everyOther) {
        symbol.SetRandomFrame(mBonusSymbolIndex);
    }
}
