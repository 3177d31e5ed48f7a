/*
 * Runs slow work on threads of its own and keeps the futures in `mJobs`, where Pump finds the
 * finished ones without waiting and calls what follows on its own caller's thread.
 */
#include "engine/background.h"

#include <chrono>

#include "base/clock.h"

Background& Background::Get() {
    static Background background;
    return background;
}

void Background::Run(std::function<void()> work, std::function<void()> then) {
    if (Clock::IsManual()) {
        work();
        then();
        return;
    }
    mJobs.push_back({std::async(std::launch::async, std::move(work)), std::move(then)});
}

void Background::Pump() {
    for (size_t i = 0; i < mJobs.size();) {
        if (mJobs[i].work.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
            ++i;
            continue;
        }
        const std::function<void()> then = std::move(mJobs[i].then);
        // Taken out before the call, because `then` may add to `mJobs` or clear it.
        mJobs.erase(mJobs.begin() + long(i));
        then();  // may ask for more
    }
}

void Background::Reset() {
    mJobs.clear();
}
