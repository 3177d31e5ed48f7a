#pragma once

#include "slot/symbol_cell.h"

// The cell of most titles. A bonus background, its child "freebg", lights up behind one chosen symbol.
class CSymbolObject : public SymbolCell {
  public:
    // Random frames come from the first `count` only, so that special forms never appear by chance.
    void SetTotalSymbolCount(int count) { mSymbolTotalCount = count; }

    // With a bonus symbol other than -1 the background shows exactly behind that one.
    void SetSymbolFrame(int frameIndex, int bonusSymbol = -1);
    void SetRandomFrame(int bonusSymbol = -1) { SetRandomFrame2(bonusSymbol, -1); }
    void SetRandomFrame2(int bonusSymbol, int exSymbol);  // never shows `exSymbol`
    void SetRandomFrameForTobrun(int reelIndex);

    void ShowBonusBg(bool visible);
    void ShowBonusBg(int bonusSymbolIndex) { ShowBonusBg(GetLastSymbolFrame() == bonusSymbolIndex); }

  protected:
    void OnWake() override;
    void TintBackground(Color color) override;

  private:
    Ref<Object> mBonusBg;
    int mSymbolTotalCount = 0;  // 0: all frames
};
