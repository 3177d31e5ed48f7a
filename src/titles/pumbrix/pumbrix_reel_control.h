#pragma once

#include "slot/reel_control.h"

using CPumbrixSymbolObject = CSymbolObject;

// The reel of Pumbrix: its cells are blurred while it runs.
class CPumbrixReelControl : public CReelControl {
  public:
    static constexpr int kSymbols = 13;  // each clear, blurred and grey, one form after the other

    void ClearAll();  // once it has settled

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;
};
