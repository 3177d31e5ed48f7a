#pragma once

#include <cstddef>
#include <string>
#include <vector>

struct SDL_Renderer;

// Plays the game's frames at sixty a second and notes what each costs. Times are those that the game's own
// thread works, so that other programs on the machine don't count; only whole pictures are timed by the
// clock.
class FrameMeter {
  public:
    FrameMeter();
    static void PrintHead();

    void Play();                            // one frame
    void Measure(const std::string& name);  // many, beside bare drawing; prints a line of the table
    void Reached(const std::string& name) const;

    void SetMoment(std::string line) { mMoment = std::move(line); }  // what is going on, for long frames
    void PrintLongFrames() const;

  private:
    struct LongFrame {
        double milliseconds;
        std::string moment;
    };
    void WaitForNextFrame();
    void Step(bool draw);

    double mStart, mLast, mDrawStart = 0;
    double mUpdate = 0, mDraw = 0;  // of the last frame, in milliseconds
    size_t mAllocations = 0;
    int mPlayed = 0;
    std::string mMoment;
    std::vector<LongFrame> mLongFrames;
};
