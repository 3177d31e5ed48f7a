#pragma once

#include "engine/draw/image.h"

// Switches its object's picture off while a popup that opens by itself, such as the level-up, lays its
// backdrop over the game. For the large shades and lights of a celebration, which hardly show through it.
class HiddenUnderBackdrop : public Behaviour {
  protected:
    void OnWake() override;

  private:
    void OnUpdate(float seconds) override;
    Ref<Image> mImage;
};
