#include "titles/kit/slot_title_popup.h"

#include "base/format.h"
#include "base/log.h"
#include "foundation/ui_util.h"
#include "titles/kit/slot_title_game.h"

void CSlotTitlePopup::SetGameInstance(CSlotTitleGame* machine) {
    mGameInstance = machine;
    InitPaytable(machine->GetTitle());
}

void CSlotTitlePopup::InitPaytable(const SlotTitleData& title) {
    mPaytable = CUIUtil::FindChild(Owner(), title.panel.payTable);
    if (!mPaytable) {
        LogError("paytable not found");
        return;
    }
    const char* pageName = title.choices.panel.payPages;
    while (Object* page = mPaytable->Find(Format(pageName, mPages.size() + 1)))
        mPages.push_back(page);
    if (mPages.size() > 1) {
        CUIUtil::AddButtonListener(mPaytable.Get(), title.panel.payTableBack, {this, [this] { Turn(-1); }});
        CUIUtil::AddButtonListener(mPaytable.Get(), "ButtonNext", {this, [this] { Turn(1); }});
    }
    CUIUtil::AddButtonListener(mPaytable.Get(), "ButtonClose", {this, [this] {
                                                                    ClosePaytable();
                                                                    PlayButton();
                                                                }});
    CUIUtil::Show(mPaytable, false);
}

void CSlotTitlePopup::OpenPaytable() {
    if (!mPaytable) return;
    mOnPayTable = true;
    mPageIndex = 0;
    CUIUtil::Show(mPaytable, true);
    SelectPTPage();
}

void CSlotTitlePopup::ClosePaytable() {
    mOnPayTable = false;
    CUIUtil::Show(mPaytable, false);
}

void CSlotTitlePopup::Turn(int pages) {
    int count = int(mPages.size());
    if (count > 0) mPageIndex = (mPageIndex + pages + count) % count;
    PlayButton();
    SelectPTPage();
}

void CSlotTitlePopup::SelectPTPage() {
    for (int i = 0; i < int(mPages.size()); i++)
        CUIUtil::Show(mPages[size_t(i)], i == mPageIndex);
}

CSlotTitleGame* CSlotTitlePopup::GetGame() const {
    return mGameInstance.Get();
}

void CSlotTitlePopup::PlaySound(int id) {
    if (mGameInstance) mGameInstance->Sounds().PlayEffect(id);
}

void CSlotTitlePopup::PlayButton() {
    if (mGameInstance) mGameInstance->PlayButton();
}
