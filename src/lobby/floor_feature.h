#pragma once

#include "engine/math.h"

// A service or an ornament of the lobby's floor. It finds its elements when it is made, on the lobby's first
// frame, and goes with the lobby.
class FloorFeature {
  public:
    virtual ~FloorFeature() = default;
    virtual void Update(float /*seconds*/) {}
    virtual void OnButtonClick(int /*buttonId*/) {}  // one of the floor's world buttons
    // A tap that it takes. The point counts from the middle of the view.
    virtual bool OnClick(Vec2 /*point*/, float /*center*/) { return false; }
};
