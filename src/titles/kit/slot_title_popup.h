#pragma once

#include <vector>

#include "slot/game_ui_common.h"

class CSlotTitleGame;

// A title's pay table: the panel "PanelPaytable" with the pages "ImagePage1", "ImagePage2" ... It stops no
// automatic spins.
class CSlotTitlePopup : public CGameUICommon {
  public:
    void SetGameInstance(CSlotTitleGame* machine);
    void OpenPaytable();
    void ClosePaytable();
    bool IsPaytableVisible() const { return mOnPayTable; }
    void DeleteUI() { Owner()->Destroy(); }

  protected:
    void OnWake() override;
    virtual const char* GetPageName() const { return "ImagePage{0}"; }  // of the pay table, from 1
    CSlotTitleGame* GetGame() const;
    void PlaySound(int id);
    void PlayButton();

  private:
    void Turn(int pages);
    void SelectPTPage();

    Ref<CSlotTitleGame> mGameInstance;
    Ref<Object> mPaytable;
    std::vector<Ref<Object>> mPages;
    int mPageIndex = 0;
    bool mOnPayTable = false;
};
