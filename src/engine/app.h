#pragma once

#include <functional>
#include <string>

struct AppOptions {
    std::string title = "Casino";
    std::string contentFolder;  // the built content
    std::string dataFolder;     // everything that a run writes
    int width = 1366, height = 768;
    bool offscreen = false;    // no window; pictures can still be taken
    bool manualClock = false;  // time moves only by StepFrame
};

// The program around the world: opens what is needed, runs the frames, closes it again. The game's own start
// (which scenes there are) is a function given to Open.
class App {
  public:
    // One plain sentence in `error` when something is missing.
    static bool Open(const AppOptions& options, const std::function<void()>& startGame, std::string& error);
    static void Run();  // until the player quits; 60 frames a second
    static void StepFrame(float seconds, bool draw = true);
    static void SetInBackground(bool background);
    static void Close();
};
