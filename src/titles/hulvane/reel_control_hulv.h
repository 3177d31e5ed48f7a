#pragma once

#include "slot/reel_core.h"
#include "titles/hulvane/symbol_object_hulv.h"

inline namespace GAME {

// The reel of Hulvane: its cells have grounds, with another look in free spins.
class CReelControlHulv : public ReelCore {
  public:
    CReelControlHulv() : ReelCore({.time = 0.5f, .end = 0.5f}) {}

    void AddSymbol(CSymbolObjectHulv* symbol) { AddCell(symbol); }   // from top to bottom
    void SetFreespin(bool isFreespin) { mIsFreespin = isFreespin; }  // when a spin starts

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;

  private:
    bool mIsFreespin = false;
};

}  // namespace GAME
