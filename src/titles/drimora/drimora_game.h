#pragma once

#include "titles/drimora/drimora_betting.h"
#include "titles/drimora/drimora_popup.h"
#include "titles/drimora/drimora_title.h"
#include "titles/kit/sticky/sticky_game.h"

// The machine of Drimora. All winning cells move together. Its re-spins hold the symbol that started them: a
// held cell has a ground that stays for the whole series, and on it a marker with that symbol's picture.
class CDrimoraGame : public CStickyGame {
  public:
    CDrimoraGame();
    void SetPopupUI(CDrimoraPopup* popup);

  protected:
    void InitReel() override;
    void PresentResult() override;
    CellAni GetWinAni(int cell) const override;
    bool WonJackpot() const override;
    bool AfterResult() override;

    bool AwardsFreeSpins() const override;
    bool CelebratesMoreSpins() const override { return false; }
    void ShowFreespinAward() override;
    void OpenFreespinPopup(bool more) override;
    void EnterFreespins(bool more) override;
    bool IsSeriesOver() const override;
    void HoldCells() override {}  // Cells are added only with an award.
    void LeaveFreespins() override { HideAllSpecialBg(); }

  private:
    int GetHeldSymbol() const;
    void ShowSpecials(int mask);
    void HideAllSpecialBg();

    Ref<CDrimoraPopup> mOwnPopup;
    SymbolSprites mSymbols;
    std::vector<Ref<Image>> mSpecialOnSymbol;   // by cell
    std::vector<Ref<Object>> mSpecialBgSymbol;  // by cell
};
