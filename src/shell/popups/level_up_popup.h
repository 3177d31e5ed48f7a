#pragma once

#include "engine/motion/animation.h"
#include "engine/motion/skeleton.h"
#include "engine/text/text.h"
#include "engine/ui/toggle.h"
#include "shell/panel.h"
#include "slot/auto_close_timer.h"

// Celebrates a new level and its coins. During automatic spins it claims by itself after a while.
class CLevelUpPopup : public PanelWith<int> {  // the level
  public:
    CLevelUpPopup();
    void Open(int level) override;
    void Close() override;
    void Delete() override;
    void OnClickClaim();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    Ref<Object> mAni, mClaim;
    Ref<Skeleton> mSpineAni;
    Ref<Animator> mInfoAni;
    Ref<Text> mLevel, mCoin;
    Ref<Toggle> mShareToggle;
    int mTargetLevel = 0;
    AutoCloseTimer mAutoClose;
};
