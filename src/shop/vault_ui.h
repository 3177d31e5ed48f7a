#pragma once

#include "engine/text/text.h"
#include "shell/panel.h"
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
    void OnGetVaultResult(bool success, int64_t coins);
    void OnBought(const CPurchaseResult& goods);
    bool CheckEmpty() const;  // says so
    void OnClickClose();
    Routine PlayClose();

    ItemSale mSale;
    Ref<Object> mTime;
    Ref<Text> mTimeText;
    float mUpdateTime = 0;  // seconds until the countdown is written again
    bool mWaitGet = false;
    bool mClosing = false;
};
