#pragma once

#include <array>

#include "shell/panel.h"

// The title menu: slides down over a lobby or a running game and shows all titles on four pages. A tap starts
// one, in place of the game that runs. The top bar opens and closes it.
class CGameMenuUI : public PanelWith<> {
  public:
    void Open() override;
    void Close() override;
    void Reposition() override;
    bool IsVisible() const override;  // not while it slides

  protected:
    void OnWake() override;
    void OnDestroy() override;

  private:
    static constexpr int kPages = 4;
    enum class Slide { None, In, Out };

    void InitPages();
    void InitTabs();
    void OnOpened();
    void OnClosed();
    void OnSelectPage(int pageIndex);
    void ScrollTo(int pageIndex);
    void OnSelectGameMenu(int gameCode);
    static void PlayGame(int gameCode);

    std::array<Ref<Object>, kPages> mPages, mSelectedMarks;
    Ref<Object> mNewSlot, mLeftArrow, mRightArrow;
    int mSelectedPage = 0;
    Slide mSlide = Slide::None;
    bool mOnScroll = false;
};
