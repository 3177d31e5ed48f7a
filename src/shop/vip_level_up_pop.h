#pragma once

#include "engine/motion/skeleton.h"
#include "shell/panel.h"

// Celebrates a new VIP tier: the old medal becomes the new one, then what it brings comes up.
class CVipLevelUpPop : public PanelWith<int> {  // the new tier
  public:
    CVipLevelUpPop() : PanelWith(PanelStyle{.backdrop = BLACK_VIP_LEVEL_UP}) {}
    void Open(int vipLevel) override;

  protected:
    void OnWake() override;

  private:
    Routine PlayInfo();
    void OnClickClose();
    void OnClickSeeAll();

    Ref<Animator> mInfoAni;
    Ref<Skeleton> mSpineAni;
};
