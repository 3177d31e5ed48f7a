#pragma once

#include "shell/panel.h"

// Tells that the service is about to stop.
class CLumoStopPopup : public PanelWith<> {
  public:
    CLumoStopPopup() : PanelWith(PanelStyle{.popIn = true}) {}
    void Open() override { Show(); }

  protected:
    void OnWake() override;
};
