#pragma once

#include "slot/reel_core.h"
#include "slot/symbol_object.h"

inline namespace GAME {

// The reel of most titles: three rows, or a single cell in the machines that have a reel for each.
class CReelControl : public ReelCore {
  public:
    CReelControl() : ReelCore({.time = 0.5f, .end = 0.5f}) {}

    void AddSymbol(CSymbolObject* symbol) { AddCell(symbol); }                      // from top to bottom
    void SetBonusSymbolIndex(int symbolIndex) { mBonusSymbolIndex = symbolIndex; }  // -1 none
    int GetBonusSymbolIndex() const { return mBonusSymbolIndex; }
    void ShowBonusSymbol();
    void SetGameCode(int gameCode) { mGameCode = gameCode; }  // Tobrun fills its belt in its own way

    void SetResultSymbol(int row1, int row2, int row3) override { SetResultSymbol(row1, row2, row3, 0); }
    void SetResultSymbol(int row1, int row2, int row3, int stopPos);  // 1: on the second bottom limit
    void SetResultSymbol1(int row1);                                  // for a reel of a single cell

    CSymbolObject* GetFinalSymbol(int row) const { return static_cast<CSymbolObject*>(GetResultCell(row)); }
    CSymbolObject* GetSymbol(int index) const { return static_cast<CSymbolObject*>(CellAt(index)); }
    CSymbolObject* SetSymbolFrame(int fromBottomIndex, int frameIndex);
    CSymbolObject* SetSymbolFrameReverse(int index, int frameIndex);

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;

  private:
    int mBonusSymbolIndex = -1;
    int mGameCode = -1;
    bool mSingleCell = false;
};

}  // namespace GAME
