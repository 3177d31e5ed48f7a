#pragma once

#include <vector>

#include "slot/game_ui_common.h"

class CSlotTitleGame;
struct SlotTitleData;

// A title's pay table: a panel with pages, named as the title's record says. It stops no automatic spins.
class CSlotTitlePopup : public CGameUICommon {
  public:
    void SetGameInstance(CSlotTitleGame* machine);
    void OpenPaytable();
    void ClosePaytable();
    bool IsPaytableVisible() const;
    void FitScreen();
    void DeleteUI() { Owner()->Destroy(); }

  protected:
    CSlotTitleGame* GetGame() const;
    void PlaySound(int id);
    void PlayButton();

  private:
    void InitPaytable(const SlotTitleData& title);
    void Turn(int pages);
    void SelectPTPage();
    void SpringOpen();
    void SetSize(float size);  // a share of the layout's

    Ref<CSlotTitleGame> mGameInstance;
    Ref<Object> mPaytable, mBackdrop;
    float mFullSize = 1, mPlaceY = 0, mBackdropY = 0;  // as the layout has them
    float mLift = 0;
    std::vector<Ref<Object>> mPages;
    int mPageIndex = 0;
};
