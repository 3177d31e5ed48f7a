#pragma once

#include <array>

#include "titles/kit/expanding/expanding_popup.h"

// Istrada's popups. The intro is a book: its pages turn until that of the bonus symbol lies open.
class CIstradaPopup : public CExpandingPopup {
  public:
    CIstradaPopup() : CExpandingPopup("PanelFreespin", "PanelFreeMore") {}
    void Close() override;  // the notice, once it could be read

  protected:
    void OnWake() override;
    Routine Reveal(int bonusSymbol) override;

  private:
    void EnableStart(bool isEnabled);

    std::array<Ref<Object>, 10> mPages;  // by symbol
};
