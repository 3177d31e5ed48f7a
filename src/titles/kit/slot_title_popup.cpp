/*
 * Finds a title's pay table in the layout, then opens it, turns its pages and closes it.
 * SetGameInstance comes first, because it looks up the panel and its pages and wires the buttons;
 * without a panel OpenPaytable does nothing. Opening selects the first page and starts a tween
 * that sizes the panel through SetSize. The open state lives in CGameCommonInfo, not here, and
 * sounds go through the machine.
 */
#include "titles/kit/slot_title_popup.h"

#include "base/format.h"
#include "base/log.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "slot/game_common_info.h"
#include "slot/slot_host.h"
#include "titles/kit/slot_title_game.h"

namespace {

constexpr float kSmall = 0.5f, kSpringTime = 0.3f;

}  // namespace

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
    mFullSize = mPaytable->Scale().x;
    mPlaceY = mPaytable->Position().y;
    mBackdrop = mPaytable->Find("Backdrop");
    if (mBackdrop) mBackdropY = mBackdrop->Position().y;
    const char* pageName = title.choices.panel.payPages;
    // Pages are numbered from 1 without a gap: the search ends at the first number that is not
    // found.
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

bool CSlotTitlePopup::IsPaytableVisible() const {
    return CGameCommonInfo::GetInstance().payTableOpen;
}

void CSlotTitlePopup::OpenPaytable() {
    if (!mPaytable) return;
    SlotHost::Get().CloseMenus();
    // This comes after the test for a panel, so a title without one never counts as having its pay
    // table open.
    CGameCommonInfo::GetInstance().payTableOpen = true;
    mPageIndex = 0;
    CUIUtil::Show(mPaytable, true);
    SelectPTPage();
    SpringOpen();
}

// It grows from half its size, like every panel.
void CSlotTitlePopup::SpringOpen() {
    // FitScreen comes first, because SetSize needs the current mLift to place the backdrop.
    FitScreen();
    // An earlier opening may still be running, and two tweens would set different sizes in turn.
    KillTweens(mPaytable.Get());
    SetSize(kSmall);
    TweenValue(mPaytable.Get(), kSmall, 1, kSpringTime, [this](float size) {
        SetSize(size);
    }).SetEase(Ease::OutBack);
}

// In the middle of the screen; on a tablet that is higher than the machine.
void CSlotTitlePopup::FitScreen() {
    if (!mPaytable) return;
    mLift = mPaytable->Parent()->FromWorld({}).y;
    mPaytable->SetY(mPlaceY + mLift);
    SetSize(1);
}

// The backdrop behind it stays as it is.
void CSlotTitlePopup::SetSize(float size) {
    mPaytable->SetScale(mFullSize * size);
    if (!mBackdrop) return;
    mBackdrop->SetScale(1 / size);
    // The panel's scale multiplies this offset, so dividing by it cancels both growth and lift. At
    // half size the backdrop is scaled by 2 and its offset doubled, which leaves it where the
    // layout put it.
    mBackdrop->SetY((mBackdropY - mLift / mFullSize) / size);
}

void CSlotTitlePopup::ClosePaytable() {
    CGameCommonInfo::GetInstance().payTableOpen = false;
    CUIUtil::Show(mPaytable, false);
}

void CSlotTitlePopup::Turn(int pages) {
    int count = int(mPages.size());
    // Adding the count keeps the sum from going negative: of 3 pages, back from page 0 gives (0 -
    // 1 + 3) % 3 = 2, the last one.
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
