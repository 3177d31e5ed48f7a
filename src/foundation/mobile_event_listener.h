#pragma once

#include "engine/component.h"
#include "engine/ui/pointer.h"

// Lets a press on its element start a press on the map behind it: for UI that lies over a walkable map but
// should not keep its touches.
class CMobileEventListener : public Component, public PointerListener {
  public:
    void OnPointerDown(const PointerEvent&) override;
};
