/*
 * Shows what the vault holds and opens it, either through a purchase or for free once the
 * countdown has run out. Refresh() draws everything from the user data and the game info, and
 * OnUpdate() calls it again whenever the credit differs from the one last drawn. Paid unlocks go
 * through mSale to OnBought(), the free one through the vault manager to OnGetVaultResult(); both
 * end in Refresh(). mSpinner and mSale together keep the two ways from running at once.
 */
#include "shop/vault_ui.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "net/credit_updater.h"
#include "net/game_info_loader.h"
#include "net/user_data.h"
#include "net/vault_manager.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kCloseTime = 0.34f;

struct UnlockRow {
    const char* button;
    bool gold;
    int itemCode;
    const char* tip;
};
// Each vault has its own two buttons, but both share the two tips. OnBought() also searches this
// table by item code, so an item sold here needs a row.
constexpr UnlockRow kUnlocks[] = {{"ButtonUnlock2", false, ITEM_VAULT_2X, "ImageTip1"},
                                  {"ButtonUnlock5", false, ITEM_VAULT_5X, "ImageTip2"},
                                  {"ButtonUnlock5g", true, ITEM_GOLD_VAULT_2X, "ImageTip1"},
                                  {"ButtonUnlock20", true, ITEM_GOLD_VAULT_5X, "ImageTip2"}};
constexpr const char* kFreeButton = "ButtonUnlockFree";

struct Face {
    const char* image;
    bool gold, full;
};
// Each mix of gold and full occurs once, so ShowVault() has exactly one face to show.
constexpr Face kFaces[] = {{"ImageBg3", false, false},
                           {"ImageBg1", false, true},
                           {"ImageBg4", true, false},
                           {"ImageBg2", true, true}};

CGameInfoLoader& Info() {
    return CGameInfoLoader::GetInstance();
}

bool IsGold() {
    return CUserData::GetInstance().vaultType != 0;
}

}  // namespace

CVaultUI::CVaultUI()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_VAULT, .backdrop = BLACK_VAULT}),
      mSale(*this, {.code = UI_CODE_VAULT_BUY,
                    .title = CStringId::ST_VAULT,
                    .thanksTitle = CStringId::ST_VAULT,
                    .alwaysThanks = true,
                    .spinnerTitle = "",
                    .onBought = [this](const CPurchaseResult& goods) { OnBought(goods); }}) {}

void CVaultUI::OnWake() {
    for (const UnlockRow& row : kUnlocks) {
        // The callbacks may keep a reference to the row because kUnlocks is static and outlives
        // the loop and the panel.
        Button* button = CUIUtil::AddButtonListener(Owner(), row.button,
                                                    {this, [this, &row] { OnClickUnlock(row.itemCode); }});
        if (!button) continue;
        button->Owner()->Add<CButtonOverHandler>()->SetCallback(
            {this, [this, &row](bool over) { CUIUtil::Show(Owner(), row.tip, over); }});
    }
    CUIUtil::AddButtonListener(Owner(), kFreeButton, {this, [this] { OnClickUnlockFree(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonUpgrade", {this, [] {
                                                              PlayClick();
                                                              CUIManager::GetInstance().OpenVaultUpgrade();
                                                          }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] { OnClickClose(); }});
    mTime = CUIUtil::FindChild(Owner(), "ImageUnlockAfter");
    mTimeText = CUIUtil::FindText(Owner(), "ImageUnlockAfter/Text");
}

void CVaultUI::Open() {
    mClosing = false;
    // Ends a PlayClose() that is still waiting. Otherwise a vault opened again within its 0.34
    // seconds would be closed by the old routine.
    StopRoutines();
    Show();
    CUIUtil::PlayState(Owner(), "vton");
    Refresh();
    CShopManager& shop = CShopManager::GetInstance();
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
}

// What is shown

void CVaultUI::Refresh() {
    ShowVault();
    ShowUnlocks();
    // The vault is drawn at once with what is known; the buttons follow when the info arrives. If
    // it cannot be loaded, the panel closes.
    if (Info().IsReady()) return;
    Info().Load({this, [this](bool success) { success ? ShowUnlocks() : Close(); }});
}

void CVaultUI::ShowVault() {
    const CUserData& user = CUserData::GetInstance();
    const bool isFull = user.IsVaultMax();
    // OnUpdate() compares against this, so it must be stored each time the amount is drawn, or the
    // panel would refresh on every frame.
    mShownCredit = user.vaultCredit;
    for (const Face& face : kFaces)
        CUIUtil::Show(Owner(), face.image, face.gold == IsGold() && face.full == isFull);
    CUIUtil::Show(Owner(), "ImageMax", isFull);
    const std::string coins = CNumberUtil::GetNumber(user.vaultCredit);
    // The amount goes into one of two texts, depending on whether the vault is full, and the other
    // is emptied.
    CUIUtil::SetText(Owner(), "TextCoin1", isFull ? "" : coins);
    CUIUtil::SetText(Owner(), "TextCoin2", isFull ? coins : "");
}

// All are off until the player's record of the vault is known.
void CVaultUI::ShowUnlocks() {
    // A tip may still be open from hovering over a button that is about to be hidden or disabled.
    CUIUtil::Show(Owner(), "ImageTip1", false);
    CUIUtil::Show(Owner(), "ImageTip2", false);
    CUIUtil::Show(Owner(), "ButtonUpgrade", !IsGold());
    for (const UnlockRow& row : kUnlocks) {
        CUIUtil::Show(Owner(), row.button, row.gold == IsGold());
        CUIUtil::EnableButton(Owner(), row.button, Info().CheckVaultBuy());
    }
    UpdateTime();
}

void CVaultUI::UpdateTime() {
    mUpdateTime = 1;
    // 3725 seconds are written as 1:02:05. The free button works only at exactly 0; a negative
    // value shows neither the countdown nor an enabled button.
    const int left = Info().GetRemainedVaultTime();
    CUIUtil::Show(mTime, left > 0);
    CUIUtil::EnableButton(Owner(), kFreeButton, left == 0);
    if (left > 0 && mTimeText)
        mTimeText->SetText(Format("{0}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60));
}

void CVaultUI::OnUpdate(float seconds) {
    // A late delivery or a reload may empty it.
    if (CUserData::GetInstance().vaultCredit != mShownCredit) Refresh();
    mUpdateTime -= seconds;
    if (mUpdateTime <= 0) UpdateTime();
}

// Opening the vault

bool CVaultUI::CheckEmpty() const {
    if (CUserData::GetInstance().vaultCredit > 0) return false;
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_VAULT_BUY, {}, CStringId::ST_VAULT,
                                             CStringId::ST_VAULT_MSG, CStringId::ST_OK);
    return true;
}

void CVaultUI::OnClickUnlock(int itemCode) {
    PlayClick();
    if (mSpinner.IsOpen() || mSale.IsBusy() || !Info().CheckVaultBuy()) return;
    if (CCreditUpdater::GetInstance().IsCreditLoading()) return;
    // CheckEmpty() comes last because it opens a message box, which should appear only when
    // nothing else stops the purchase.
    if (!CShopManager::GetInstance().IsReady() || CheckEmpty()) return;
    mSale.Buy("Vault", itemCode);
}

void CVaultUI::OnBought(const CPurchaseResult& goods) {
    // OnClickUnlock() passes only codes from kUnlocks to the sale, and the result is used without
    // a check for a missing row. The coins start from the button that was clicked.
    auto row = std::ranges::find(kUnlocks, mSale.GetItemCode(), &UnlockRow::itemCode);
    if (goods.rc > 0) CGameManager::GetInstance()->ShowCoinGetFrom(Owner()->Find(row->button));
    Refresh();
}

void CVaultUI::OnClickUnlockFree() {
    PlayClick();
    if (mSpinner.IsOpen() || mSale.IsBusy() || !Info().CheckFreeUnlock()) return;
    if (CVaultManager::GetInstance().IsWait() || CCreditUpdater::GetInstance().IsCreditLoading()) return;
    if (CheckEmpty()) return;
    // Stays open until the answer comes and meanwhile blocks further clicks on the free and the
    // paid buttons.
    mSpinner.Open();
    CVaultManager::GetInstance().GetVaultCredit(
        {this, [this](bool success, Reward reward) { OnGetVaultResult(success, std::move(reward)); }});
}

void CVaultUI::OnGetVaultResult(bool success, Reward reward) {
    mSpinner.Close();
    // Nothing was taken from the display yet, so after a failure the player can simply click
    // again.
    if (!success) return;
    TakeCoins(std::move(reward), Owner()->Find(kFreeButton));
    Refresh();
}

// Closing

void CVaultUI::OnClickClose() {
    if (mClosing) return;
    PlayClick();
    mClosing = true;
    StartRoutine(PlayClose());
}

Routine CVaultUI::PlayClose() {
    CUIUtil::PlayState(Owner(), "vthide");
    // Gives the hiding animation time to play before the panel really closes; mClosing swallows
    // further clicks on the button until then.
    co_await Seconds(kCloseTime);
    Close();
}

void CVaultUI::Close() {
    mClosing = false;
    PanelWith::Close();
}
