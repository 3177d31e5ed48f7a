#pragma once

#include "engine/component.h"

// A developer's scene that shows how a design of 1280 x 720 lies on the screen. It looks once, at its start.
class CTest2 : public Behaviour {
  protected:
    void OnStart() override;
};
