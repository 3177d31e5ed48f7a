#pragma once

#include "slot/reel_core.h"
#include "titles/rondelo/symbol_object_rondelo.h"

inline namespace GAME {

// The reel of Rondelo. Its belt is long, since a coin hangs on one cell and reaches over several: the result
// is laid far above the window, and cells stay below it. Coins also pass by chance while it runs.
class CReelControlRondelo : public ReelCore {
  public:
    CReelControlRondelo() : ReelCore({.time = 1, .end = 1}) {}

    void AddSymbol(CSymbolObjectRondelo* symbol) { AddCell(symbol); }  // Cells are added from the top.
    // Says where the coin of the next result lies; -1 is none.
    void SetExpandMode(int expandMode) { mExpandMode = expandMode; }

    void SetMove(float startDelayTime, float totalSpinTime, bool isUpBoundEnabled,
                 bool isDownBoundEnabled) override;
    void Update(float passedTime) override;

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;
    void OnScrolled() override;
    float GetLowestAtRest(const ReelBase& base) const override { return base.bottomOutsidePos; }

  private:
    CSymbolObjectRondelo* GetSymbolReverse(int fromBottom) const;

    int mExpandMode = -1;
    float mRandomCoinBgTime = 0;  // The next coin is drawn for when this has run out.
    bool mRenewsNext = true;      // The next cell that wraps in this frame gets a new symbol.
};

}  // namespace GAME
