#pragma once

#include "slot/reel_control.h"

inline namespace GAME {

// The reel of Zorvel: in free spins the special symbol shows another picture.
class CReelControlZorvel : public CReelControl {
  public:
    void SetFreespin(bool isFreespin) { mIsFreespin = isFreespin; }  // before a spin starts
    void SetResultSymbol(int row1, int row2, int row3) override;

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;

  private:
    int FrameOf(int symbol) const;

    bool mIsFreespin = false;
};

}  // namespace GAME
