#pragma once

#include "engine/math.h"

// The screen that the game is drawn on.
class Screen {
  public:
    static constexpr float kDesignWidth = 1366, kDesignHeight = 768;

    static int Width();  // in pixels; may change at any frame
    static int Height();
    static void KeepAwake(bool on);

    static Vec2 ToWorld(Vec2 pixel);  // from the lower left corner
    static Vec2 FromWorld(Vec2 point);
};
