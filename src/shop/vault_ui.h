#pragma once

#include "engine/text/text.h"
#include "net/reward.h"
#include "shell/panel.h"
#include "shell/spinner.h"
#include "shop/item_sale.h"

// The vault, into which a share of every bet goes. It opens for free every few hours, and for money at once:
// then it pays a multiple. The gold vault holds more.
class CVaultUI : public PanelWith<> {
  public:
    CVaultUI();
    void Open() override;
    void Close() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void Refresh();
    void ShowVault();
    void ShowUnlocks();
    void UpdateTime();

    void OnClickUnlock(int itemCode);
    void OnClickUnlockFree();
    void OnGetVaultResult(bool success, Reward reward);
    void OnBought(const CPurchaseResult& goods);
    bool CheckEmpty() const;  // Tells the player when the vault is empty.
    void OnClickClose();
    Routine PlayClose();

    ItemSale mSale;
    Ref<Object> mTime;
    Ref<Text> mTimeText;
    float mUpdateTime = 0;  // seconds until the countdown is written again
    int64_t mShownCredit = 0;
    Spinner mSpinner{UI_CODE_VAULT_BUY};
    bool mClosing = false;
};
