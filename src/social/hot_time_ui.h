#pragma once

#include "shell/panel.h"
#include "slot/auto_close_timer.h"
#include "social/panel_request.h"

// After a big win during a hot time: the bonus coins that come on top, to be claimed.
class CHotTimeUI : public PanelWith<int, int64_t, int64_t, float> {
  public:
    CHotTimeUI();
    void Open(int gameCode, int64_t totalBet, int64_t credit, float bonusScale) override;

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    void OnClickClaim();

    PanelRequest mRequest;
    AutoCloseTimer mAutoClose;
    Ref<Object> mBonus;
};
