#pragma once

#include "shell/panel.h"

// What each VIP tier brings: eight columns, four of them in sight, with the player's own in the light.
class CVipBenefitPopup : public PanelWith<> {
  public:
    CVipBenefitPopup() : PanelWith(PanelStyle{.popIn = true}) {}
    void Open() override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    void ScrollTo(int slotIndex);
    void OnScrollCompleted();
    void OnClickArrow(int step);
    void OnClickInfo(int tooltip);
    void OnClickClose();
    void HideAllLight();
    void HideAllTooltip();

    Ref<Object> mInfo;
    int mSlotIndex = 0;  // the first column in sight
    bool mOnScroll = false;
    float mTooltipShowTime = 0;  // Seconds until the tip hides.
};
