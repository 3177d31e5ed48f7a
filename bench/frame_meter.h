#pragma once

#include <cstddef>
#include <string>
#include <vector>

// Plays the game's frames at sixty a second and notes what each costs. Times are those that the game's own
// thread works, so that other programs on the machine don't count; only whole pictures are timed by the
// clock.
class FrameMeter {
  public:
    FrameMeter();
    static void PrintHead();

    void Play();  // one frame
    // Many, beside bare drawing. Prints a line of the table, and below it what held up a frame on the way.
    void Measure(const std::string& name, double mostLayers);
    void Reached(const std::string& name);
    void Forget();  // the frames so far belong to no line

    void SetMoment(std::string line) { mMoment = std::move(line); }  // what is going on, for those notes

  private:
    void WaitForNextFrame();
    void Step(bool draw, double mostSeconds);
    void PrintNotes();

    double mStart, mLast, mDrawStart = 0;
    double mUpdate = 0, mDraw = 0;  // of the last frame, in milliseconds
    double mLongestUpdate = 0;      // since the last line that was printed
    int mNewPages = 0;              // the same
    size_t mAllocations = 0;
    int mPlayed = 0;
    std::string mMoment;
    std::vector<std::string> mNotes;
};
