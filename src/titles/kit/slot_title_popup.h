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
    bool IsPaytableVisible() const { return mOnPayTable; }
    void DeleteUI() { Owner()->Destroy(); }

  protected:
    CSlotTitleGame* GetGame() const;
    void PlaySound(int id);
    void PlayButton();

  private:
    void InitPaytable(const SlotTitleData& title);
    void Turn(int pages);
    void SelectPTPage();

    Ref<CSlotTitleGame> mGameInstance;
    Ref<Object> mPaytable;
    std::vector<Ref<Object>> mPages;
    int mPageIndex = 0;
    bool mOnPayTable = false;
};
