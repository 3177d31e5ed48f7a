#pragma once

#include "shell/panel.h"
#include "shell/top/count_badge.h"

// The small panel under the top bar's mail button: mailbox, daily bonuses, free coins.
class CTopGift : public CPanel {
  public:
    bool ToggleGift();  // true when it is open now
    void Reposition() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void Open();
    void OnClickMail();
    void OnClickBonus();
    void OnClickFreeCoin();

    CountBadge mMail, mBonus;
    float mUpdateTime = 0;
};
