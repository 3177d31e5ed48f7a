#pragma once

#include "net/reward.h"
#include "shell/panel.h"

// The mascot with coins for players of the sister game. It comes with the app, and nothing opens it yet. Its
// button only clicks: whoever claims the coins hands the answer to OnGetCoinResult.
class CTivanneCoin : public PanelWith<> {
  public:
    void Open() override { Show(); }
    void OnGetCoinResult(bool success, Reward coins);

  protected:
    void OnWake() override;
};
