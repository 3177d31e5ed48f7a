#pragma once

#include "slot/symbol_cell.h"

// A cell of Rondelo. It can carry two pictures as high as a reel: a coin behind the symbols, its child
// "coinreel", and the big wild before them, its child "wbig".
class CSymbolObjectRondelo : public SymbolCell {
  public:
    void SetSymbolFrame(int frameIndex) { SetFrame(frameIndex); }
    void SetRandomFrame();  // This is always one of the symbols.

    void ShowCoinBg(bool visible);
    // Places the coin so that it covers the rows of this expand mode, when the cell is in the top row.
    void SetCoinBGPos(int type);
    void MoveCoinBgToCenter();
    // Says whether it was shown before.
    bool ShowBigWild(bool visible);

    // Switches the symbol's own picture; the coin and the big wild stay.
    void EnableRenderer(bool enabled);
    void ResetView();

  protected:
    void OnWake() override;
    void TintBackground(Color color) override;

  private:
    Ref<Object> mCoinBg, mBigWild;
    bool mBigWildVisible = false;
};
