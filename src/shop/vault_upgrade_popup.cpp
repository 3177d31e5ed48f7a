/*
 * Sells the upgrade from the normal vault to the gold one through mSale. Open() starts loading the
 * shop's catalogue if nobody has, and OnClickUpgrade() buys once it is there. After the purchase
 * the popup gives way to the vault.
 */
#include "shop/vault_upgrade_popup.h"

#include "foundation/ui_util.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

CVaultUpgradePopup::CVaultUpgradePopup()
    : PanelWith(PanelStyle{.popupMask = POPUPMASK_VAULT_UPGRADE, .popIn = true}),
      mSale(*this, {.code = UI_CODE_VAULT_BUY,
                    .title = CStringId::ST_VAULT,
                    .thanksTitle = CStringId::ST_VAULT,
                    .alwaysThanks = true,
                    .spinnerTitle = "",
                    .onBought = [this](const CPurchaseResult&) { OnBought(); }}) {}

void CVaultUpgradePopup::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonUpgrade", {this, [this] { OnClickUpgrade(); }});
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] {
                                                            PlayClick();
                                                            Close();
                                                        }});
}

void CVaultUpgradePopup::Open() {
    Show();
    CShopManager& shop = CShopManager::GetInstance();
    if (!shop.IsReady() && !shop.IsLoading()) shop.LoadItem({}, true);
}

void CVaultUpgradePopup::OnClickUpgrade() {
    // Clicks are dropped without a sound or a message while a sale runs or the catalogue is still
    // loading. Open() does not wait for that load, so this check is needed.
    if (mSale.IsBusy() || !CShopManager::GetInstance().IsReady()) return;
    PlayClick();
    mSale.Buy("Vault", ITEM_VAULT_UPGRADE);
}

// The vault behind it opens again as the gold one.
void CVaultUpgradePopup::OnBought() {
    Close();
    CUIManager::GetInstance().OpenVault();
}
