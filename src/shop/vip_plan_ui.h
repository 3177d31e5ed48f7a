#pragma once

#include "shell/panel.h"
#include "shell/spinner.h"

// Sells the VIP plan for rubies: a pass that opens the VIP rooms and bets for 1, 7 or 30 days.
class CVipPlanUI : public PanelWith<bool> {  // from the VIP card
  public:
    CVipPlanUI() : PanelWith(PanelStyle{.popIn = true}) {}
    void Open(bool fromVipUI) override;

  protected:
    void OnWake() override;

  private:
    struct Plan;
    static const Plan kPlans[];

    void RefreshButtons();
    void OnClickPlan(const Plan& plan);
    void BuyPlan(const Plan& plan);
    void OnExtendResult(bool success);
    void OnPurchaseMsgBoxClosed();
    void OnClickClose();

    bool mFromVipWindow = false;
    Spinner mSpinner{UI_CODE_VIP};
};
