#pragma once

#include "slot/symbol_cell.h"

// The cell of Hulvane. Behind most symbols lies a ground, the child "bg", with another look in free spins.
// Its pictures follow the symbols in the list of frames.
class CSymbolObjectHulv : public SymbolCell {
  public:
    void SetSymbolFrame(int frameIndex, bool isFreespin);
    void SetRandomFrame(int reelIndex, bool isFreespin);  // the outer reels never show a wild by chance

  protected:
    void OnWake() override;
    void TintBackground(Color color) override;

  private:
    void RefreshBg(int symbolIndex, bool isFreespin);

    Ref<Image> mGround;
};
