#pragma once

#include "shell/panel.h"

// The first bonus of a new player.
class CWelcomePopup : public PanelWith<> {
  public:
    void Open() override { Show(); }

  protected:
    void OnWake() override;

  private:
    void OnClickCollect();
};
