#pragma once

#include "engine/draw/canvas.h"

// Nothing of its object is drawn while a popup that opens by itself, such as the level-up, lays its backdrop
// over the game. For the shades, lights and coins of a big win, which cost much and hardly show through it.
class HiddenUnderBackdrop : public Behaviour {
  protected:
    void OnWake() override;

  private:
    void OnUpdate(float seconds) override;
    Ref<CanvasGroup> mGroup;
};
