#pragma once

#include "engine/text.h"
#include "shell/panel.h"

// The small panel under the top bar's mail button: mailbox, daily bonuses, free coins.
class CTopGift : public CPanel {
  public:
    bool ToggleGift();  // true when it is open now

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    struct Badge {
        Ref<Object> object;
        Ref<Text> text;
        int count = -1;
        void Show(int newCount);
    };
    void Open();
    void OnClickMail();
    void OnClickBonus();
    void OnClickFreeCoin();

    Badge mMail, mBonus;
    float mUpdateTime = 0;
};
