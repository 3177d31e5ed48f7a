#pragma once

#include <initializer_list>

#include "engine/object.h"

// How the design of 1366 x 768 lies on the present screen. The limiting side fills the screen, the other one
// shows more.
struct ScreenFit {
    int width = -1, height = -1;  // of the screen it was made for; -1 before the first
    float scale = 1;              // pixels for a design unit
    float screenToDesign = 1;     // design units for a pixel
    bool heightLimits = true;

    float HalfWidth() const { return float(width) * screenToDesign / 2; }  // in design units
    float HalfHeight() const { return float(height) * screenToDesign / 2; }

    static ScreenFit ForScreen(int width, int height);
    // True after a change: the fit is then new, and the transform and the canvases have it.
    bool Update(Object* transform, std::initializer_list<Object*> canvases);
};
