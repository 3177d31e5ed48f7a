#pragma once

#include "engine/math.h"

struct PointerEvent {
    Vec2 world;       // where, in the world's space
    Vec2 screen;      // in pixels from the lower left corner
    Vec2 delta;       // moved since the last event, in the world's space
    int finger = -1;  // -1 is the mouse
};

// A component that is told what a finger does on its object. The press belongs to the topmost element that
// catches the pointer under it, or to the nearest parent of that with a listener; the release goes to the
// same one. Every listener of that object is told.
class PointerListener {
  public:
    virtual ~PointerListener() = default;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}  // released on the element, which is still shown
    // Answer true to take the drag: a button inside a scroll view then loses its click.
    virtual bool OnDragBegin(const PointerEvent&) { return false; }
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
};
