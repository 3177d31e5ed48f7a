#pragma once

#include "slot/reel_control.h"

inline namespace GAME {

// The reel of Elvindra. Its ring counts only with the player's extra bet, and is dimmed without it. While the
// belt runs it comes only on the second and the fourth reel.
class CReelControlVund : public CReelControl {
  public:
    static constexpr int kRing = 10, kDimmed = 11;  // each symbol's dimmed form is so many frames after it

    void EnableExtraBet(bool isEnabled);
    // For a cell that has drawn its frame by chance.
    static void PlaceRing(CSymbolObject& cell, int reelIndex, int bonusSymbol = -1);

  protected:
    void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) override;
    void PlaceResult() override;

  private:
    void ShowRing(SymbolCell& cell) const;

    bool mIsExtraBetEnabled = true;
};

}  // namespace GAME
