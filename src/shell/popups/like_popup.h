#pragma once

#include "shell/click_sound.h"
#include "shell/panel.h"

// Asks the player to "like" the game. Nothing opens it and no bundle has its layout, which needs only
// "ButtonClose".
class CLikePopup : public PanelWith<> {
  public:
    void Open() override { Show(); }

  protected:
    void OnWake() override {
        AddClickListener(Owner(), "ButtonClose", {this, [this] { Delete(); }});
    }
};
