#pragma once

#include <functional>
#include <future>
#include <vector>

// Work that would hold up a frame, such as unpacking pictures and sounds. It runs beside the game, and what
// is to follow it runs in one of the next frames. With the clock driven by hand both run at once, so that a
// script plays the same every time.
class Background {
  public:
    static Background& Get();

    // `work` may touch nothing that the game changes meanwhile.
    void Run(std::function<void()> work, std::function<void()> then);
    void Pump();   // each frame
    void Reset();  // waits for what still runs; nothing follows it

  private:
    struct Job {
        std::future<void> work;
        std::function<void()> then;
    };
    std::vector<Job> mJobs;
};
