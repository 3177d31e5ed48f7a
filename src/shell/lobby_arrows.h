#pragma once

#include "engine/callback.h"
#include "engine/object.h"
#include "foundation/pointer_handlers.h"

// The arrows at the screen's edges over the walkable maps: left and right, and the ways to the casino and to
// the lounge. The map that stands says which of them it wants and what a press does; the title menu covers
// them all.
class LobbyArrows {
  public:
    void InitLobbyArrow(Object* uiRoot);

    // Those of the map that stands now; none when it goes.
    void SetLobbyArrowListener(Callback<> left, Callback<> right, Callback<bool> toCasino,
                               Callback<bool> toLounge);

    void ShowLobbyLeftArrow(bool visible, bool showToLounge, bool forceUpdate = false);
    void ShowLobbyRightArrow(bool visible, bool showToCasino, bool forceUpdate = false);
    void ForceHideLeftArrow();
    void ShowLobbyArrow(bool visible);  // all of them
    void ShowToCasinoHand(bool visible);

    // While something covers the map, wishes are kept and nothing shows.
    void HideArrowForGameMenu();
    void ShowArrowForGameMenu();
    void SetArrowVisibleFlagOnly() { mArrowVisible = true; }

    void ResetArrowPos();  // for the present width of the screen

  protected:
    void ClearArrows() { *this = LobbyArrows(); }

  private:
    struct Arrow {
        Ref<Object> object;
        bool wanted = true;
    };
    void Want(Arrow& arrow, bool visible, bool forceUpdate);

    Ref<Object> mLobbyArrow, mToCasinoHand;
    Arrow mLeft, mRight, mToCasino, mToLounge;
    Callback<> mLeftListener, mRightListener;
    Callback<bool> mToCasinoListener, mToLoungeListener;
    bool mArrowVisible = true;
};
