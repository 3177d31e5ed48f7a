#pragma once

#include "titles/kit/expanding/expanding_popup.h"

// Kelvarn's popups. The intro turns symbols in the sky behind the machine until the bonus symbol stands
// there.
class CKelvarnPopup : public CExpandingPopup {
  public:
    CKelvarnPopup() : CExpandingPopup("PanelFreegame", "PanelFreegameMore") {}
    void SetCarousel(Object* carousel) { mCarousel = carousel; }  // a part of the background

  protected:
    void OnWake() override;
    Routine Reveal(int bonusSymbol) override;

  private:
    void ShowSymbol(int symbol) override;

    Ref<Object> mCarousel;
};
