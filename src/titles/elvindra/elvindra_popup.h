#pragma once

#include "titles/kit/expanding/expanding_popup.h"

// Elvindra's popups. In the intro the player touches an orb, in which the bonus symbol appears; the orb then
// keeps it in sight until the series ends. The sum of the series has a popup of its own.
class CElvindrasPopup : public CExpandingPopup {
  public:
    CElvindrasPopup() : CExpandingPopup("Popup_ORB", "Popup/more") {}
    // Takes the orb away when the series has ended.
    void CloseFreespinPop();
    void OpenTotalWin(int64_t totalCredit, int totalGame, Callback<> onClosed);

  protected:
    void OnWake() override;
    Routine Reveal(int bonusSymbol) override;

  private:
    void ShowParts(std::initializer_list<const char*> names, bool visible);
    void ShowSymbol(int symbol) override;

    Ref<Object> mTotal;
};
