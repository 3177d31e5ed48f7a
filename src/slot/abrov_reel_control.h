#pragma once

#include "slot/abrov_symbol_object.h"
#include "slot/reel_core.h"

inline namespace GAME {

// The reel of Abrenta and Orvani, whose cells can carry pictures larger than themselves.
class CAbrovReelControl : public ReelCore {
  public:
    CAbrovReelControl() : ReelCore({.time = 0.5f, .end = 0.6f}) {}

    void AddSymbol(CAbrovSymbolObject* symbol) { AddCell(symbol); }  // from top to bottom

    // Orvani: the result is laid one cell higher, and a grown wild covers the named reel and the next one.
    void SetOrvaniGame(bool enabled) { mForOrvani = enabled; }
    void SetFullExpand(int reelIndex) { mFullExpand = reelIndex; }  // -1 none

    CAbrovSymbolObject* GetFinalSymbol(int row) const {
        return static_cast<CAbrovSymbolObject*>(GetResultCell(row));
    }
    CAbrovSymbolObject* GetSymbol(int index) const { return static_cast<CAbrovSymbolObject*>(CellAt(index)); }
    CAbrovSymbolObject* GetSymbolReverse(int index) const { return GetSymbol(CellCount() - 1 - index); }
    CAbrovSymbolObject* SetSymbolFrame(int fromBottomIndex, int frameIndex);

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;

  private:
    void ShowGrownWild();

    bool mForOrvani = false;
    int mFullExpand = -1;
};

}  // namespace GAME
