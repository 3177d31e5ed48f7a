#pragma once

#include <functional>
#include <string>

#include "engine/math.h"

class Object;

// The screen and the phone around it.
class Screen {
  public:
    static constexpr float kDesignWidth = 1366, kDesignHeight = 768;

    static int Width();  // in pixels; may change at any frame
    static int Height();
    static void KeepAwake(bool on);

    static Vec2 ToWorld(Vec2 pixel);  // from the lower left corner
    static Vec2 FromWorld(Vec2 point);
};

// What the program asks of the phone itself.
class Device {
  public:
    static void Quit();
    static bool WantsToQuit();
    static void OpenWebAddress(const std::string& address);
    static const std::string& LastWebAddress();  // for the pilot, which opens no browser

  private:
    friend class App;
    static void Start();  // a new run of the program has not been asked to quit
};
