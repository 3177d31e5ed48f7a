#pragma once

#include <initializer_list>

#include "engine/object.h"

// How the design of 1366 x 768 lies on the present screen: the side that limits fills it, the other shows
// more.
struct ScreenFit {
    int width = -1, height = -1;  // of the screen that it was made for; -1 before the first
    float scale = 1;              // pixels for a design unit
    bool heightLimits = true;

    float ToDesign() const { return 1 / scale; }  // design units for a pixel
    float HalfWidth() const { return float(width) / scale / 2; }
    float HalfHeight() const { return float(height) / scale / 2; }

    static ScreenFit ForScreen(int width, int height);
    // False when the screen is the same. Otherwise the transform and the canvases follow the new one.
    bool Update(Object* transform, std::initializer_list<Object*> canvases);
};
