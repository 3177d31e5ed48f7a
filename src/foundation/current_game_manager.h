#pragma once

#include "engine/component.h"

// Names the scene's controller, on which bundle work waits for the next frame. The controllers of the boot
// and of the main scene register themselves when they wake and leave none behind.
class CCurrentGameManager {
  public:
    static void SetCurrentGameManager(Component* controller);
    static Component* GetCurrentGameManager();
};
